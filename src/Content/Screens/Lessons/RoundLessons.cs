/*
 * Builds the lessons of both opening rounds by chaining calls on a Guide that lives beneath the
 * HUD. AddSniper makes one chain, which holds the bots by a flag until its last step. AddThief
 * makes several, tied together by flags: the closing step that SendsOn adds carries
 * DoneCoverMarkers, and the chains begun by InNextCover ask for that flag. The small builders at
 * the end supply what the steps point at, and AddGuide keeps it all active only while a round is
 * on.
 */
using FE;
using Heist;
using Tutorial;
using static Heist.TutorialRules;
using static Tutorial.TutorialEvent;
using static Tutorial.TutorialGate;

namespace Content.Screens;

/// <summary>The two first rounds: one behind the rifle, one before it.</summary>
internal static class RoundLessons
{
    private const float FirstLookSeconds = 1.8f;

    private static readonly TextTable Text = new(TutorialPopup.Volume);

    /// <summary>The round clears the gate itself, when it ends.</summary>
    public static void AddSniper(SniperUI hud)
    {
        Place left = Stands.Left(196, 14);
        Place right = Stands.Right(190, 14);
        // HoldBots is set in the opening step and stands in clearFlags of the last one only. A
        // step added after "sniper_hunt" should take that clearing with it, or the flag goes
        // before the lesson is over.
        AddGuide(hud.Object)
            .Teaches(FirstSniperMatchComplete, SHOW_HUD)
            .Prepares(() => TutorialScreen.instance!.SetFlag(HoldBots, true), FirstLookSeconds)
            .Says(Text["sniper_job"], right)
            .About(hud.Object.Find("Targets")!, fromBelow: true)
            .Awaits(Text["sniper_aim"], left, LOOKED)
            .Awaits(Text["sniper_zoom"], left, ZOOMED)
            .Awaits(Text["sniper_fire"], left, FIRED)
            .With(step => step.dismissDelay = 1.4f)
            .Asks(Text["sniper_reload"], right, "Reload")
            .Awaits(Text["sniper_hunt"], left, FIRED)
            .With(step => step.clearFlags.Add(HoldBots))
            .End();
    }

    /// <summary>A lesson in each of the first four covers. Until it is given no marker shows, or he could run past it.</summary>
    public static void AddThief(ThiefHUD hud)
    {
        // The names must match the objects under the HUD's root. The ! only silences the compiler,
        // so a renamed part comes through as null and fails later, where a step uses it.
        SceneObject Part(string name) => hud.root.Find(name)!;
        // Switched off by the intro step and back on by the gadget step, so the two must name the
        // same object.
        SceneObject tray = hud.theGadgets.Find(HudMotion.Shown)!;
        SceneObject marker = AddNextMarker(hud.root);
        Guide guide = AddGuide(hud.Object);
        SceneObject glint = AddSampleGlint(guide.Stage, Part("Glint"));
        Place left = Stands.Left(78);
        Place right = Stands.Right(24);
        // The three chains begun here have the same gate, event and condition. Nothing but the
        // order in which they are added sets them apart, so keep that order.
        Lesson InNextCover() => guide.Teaches(FirstThiefMatchComplete, ENTER_COVER, new FlagCondition { flag = DoneCoverMarkers });
        // Adds the closing step and returns the lesson still open, so that the caller can add
        // Clearing before End. AddRange keeps what setFlags already holds, where the assignments
        // in other steps replace the list.
        Lesson SendsOn(Lesson lesson, Words line) =>
            lesson
                .Awaits(line, right, LEAVE_COVER)
                .PointingAt(marker)
                .Flagging([], HideCovers)
                .With(step => step.setFlags.AddRange(HideCovers, DoneCoverMarkers));

        // A round that was left halfway has left its flags behind.
        guide
            .Teaches(FirstThiefMatchComplete, INTRO_TIME, new IntroTimerIndexCondition { index = 0 })
            .Prepares(() => TutorialScreen.instance!.ClearAllFlags())
            .Insisting()
            .With(step => (step.setFlags, step.disableObjects) = ([HideCovers], [tray, Part("Notice")]));

        // Asks for no flag, unlike the later covers: DoneCoverMarkers comes only from the closing
        // step of a lesson like this one, so asking for it here would leave the first lesson
        // waiting for itself.
        Lesson markers = guide.Teaches(FirstThiefMatchComplete, ENTER_COVER).Says(Text["thief_job"], right);
        SendsOn(markers, Text["thief_markers"]).Clearing(ThiefPrimedAndReadyToMove).End();

        // The taunt step assigns setFlags and clearFlags outright, so whatever the two lists held
        // before is dropped.
        Lesson breath = InNextCover()
            .Says(Text["thief_loot"], left)
            .About(Part("Loot"), fromBelow: true)
            .Says(Text["thief_stamina"], right)
            .About(Part("Stats"), fromBelow: true)
            .With(step => step.hilightObjects.Add(hud.yourFace.Object))
            .Awaits(Text["thief_taunt"], right, ADRENALINE_FULL)
            .PointingAt(Part("adrenaline"), fromBelow: true)
            .Flagging([Taunting])
            .With(step => (step.setFlags, step.clearFlags) = ([DoneTaunting], [Taunting]));
        SendsOn(breath, Text["thief_sprint"]).End();

        // The sample glint is built hidden. Its step names it both for enabling and for disabling
        // on completion, so it does not outlast the words about it.
        Lesson sniper = InNextCover()
            .Says(Text["thief_eye"], right)
            .About(Part("Sniper's eye"), fromBelow: true)
            .Says(Text["thief_glint"], right)
            .PointingAt(glint, fromBelow: true)
            .With(step => (step.enableObjects, step.disableObjectsOnComplete) = ([glint], [glint]));
        SendsOn(sniper, Text["thief_dodge"]).End();

        // Ends without SendsOn, as no further cover lesson has to be let in, and clears the gate
        // that the thief's chains are taught under.
        InNextCover()
            .Awaits(Text["thief_gadget"], left, TAPPED_GADGET, Part("Gadget 1"))
            .With(step => step.enableObjects.Add(tray))
            .Awaits(Text["thief_exit"], left, LEAVE_COVER)
            .PointingAt(marker)
            .Flagging([], HideCovers)
            .Clearing(FirstThiefMatchComplete)
            .End();

        guide.Stage.Add<MarkerRelease>();
        guide.Stage.Add<PatientCrew>();
        AddExhaustionHint(hud, left);
    }

    /// <summary>
    /// Has a guide of its own, so the HUD gets a second "Lessons" child, switched by the same rule
    /// as the first.
    /// </summary>
    private static void AddExhaustionHint(ThiefHUD hud, Place place) =>
        AddGuide(hud.Object)
            .Teaches(ExhaustedTutorialComplete, EXHAUSTED, new GateClearedTutorialCondition { gates = [TutorialCompleted] })
            .Mentions(Text["thief_exhausted"], place, 6)
            .EndHint();

    /// <summary>He is there only while the round is.</summary>
    private static Guide AddGuide(SceneObject rig)
    {
        SceneObject playing = rig.AddChild("Lessons");
        // The check hangs on the rig and not on the child it switches, so it can turn the child on
        // again. With no live controller the state is null, and null < Over is false, so the
        // lessons are off then too.
        rig.Every(() => playing.Active = GameController.instance.Live()?.state < GameState.Over);
        return Guide.AddTo(playing, "Teacher");
    }

    private static SceneObject AddSampleGlint(SceneObject canvas, SceneObject real)
    {
        // Anchored at the bottom left with no offset because SampleGlint writes the position as a
        // share of the parent's size: on a parent 1000 wide it stays between 240 and 920.
        SceneObject sample = canvas.AddNode("Sample glint", Place.BottomLeft(0, 0, 84, 84)).Hidden();
        sample.AddShape("Halo", Place.Square(30), Shapes.Glow(Shapes.Round, 30), Colour.Hex("#FFE6D8"));
        SceneObject star = sample.AddShape("Star", Place.All, GuideShapes.Glint).Object;
        return sample.Add(new SampleGlint { Real = real.Get<Element>()!, Star = star }).Object;
    }

    private static SceneObject AddNextMarker(SceneObject root)
    {
        SceneObject spot = root.AddNode("Next marker", Place.BottomLeft(0, 0, 0, 84)).Hidden();
        // Sits on the root, not on the spot: it switches the spot off when no marker is in the
        // picture, and must go on looking after that.
        root.Add(new NextMarkerFinder { Spot = spot.Get<Element>()! });
        return spot;
    }
}
