namespace Content.Screens;

internal static partial class HudParts
{
    public const string SniperHead = "sniper_warden";

    private const float ConditionSide = 20;

    /// <summary>A head with all that can happen to it. The caller adds the name and places the conditions and the emote.</summary>
    public static ThiefFace AddThiefFace(this SceneObject parent, Place place, bool isOwn, Place conditions, Place emote)
    {
        Image head = parent.AddPortrait("Thief", place, isOwn ? Theme.Mint : Theme.Blue, isOwn: isOwn);
        SceneObject disc = head.Object.Parent!;
        SceneObject row = disc.AddRow("Conditions", conditions, spacing: 0, conditions.AnchorMin.X == 0 ? Align.Start : Align.Middle);
        ClanBadge badge = disc.AddClanBadge("Clan badge", Place.BottomLeft(-7, -6, 10 + place.Size.Y * 0.26f, 10 + place.Size.Y * 0.26f));
        badge.Object.Hidden();
        Animator Condition(string icon, Colour colour) => row.AddCondition(icon, colour);
        Animator Ending(string icon, Colour colour)
        {
            SceneObject holder = disc.AddNode(icon, Place.All);
            Image stamp = holder.AddShape(HudMotion.Shown, Place.Inset(-3), Shapes.Flat(Shapes.Round), Theme.Ink.WithAlpha(0.25f));
            stamp.Object.AddIcon(icon, Place.Inset(place.Size.Y * 0.1f), colour);
            return HudMotion.Stamps(holder);
        }

        ThiefFace face = disc.Add(
            new ThiefFace
            {
                face = head,
                clanBadge = badge,
                dead = Ending("close", Theme.Red),
                deadHeadshot = Ending("skull", Theme.Red),
                escaped = Ending("exit", Theme.Mint),
                contained = Ending("cuffs", Theme.Quiet),
                bombed = Condition("bomb", Theme.Red),
                motionBombed = Condition("trap", Theme.Red),
                poisoned = Condition("antidote", Theme.Cash),
                diseased = Condition("drop", Theme.Cash),
                frozen = Condition("snow", Theme.Blue),
                exhausted = Condition("weight", Theme.Quiet),
                boosted = Condition("heart", Theme.Mint),
                minimized = Condition("shrink", Theme.Violet),
                trapImmune = Condition("slipper", Theme.Mint),
                boogied = Condition("note", Theme.Violet),
                panicked = Condition("warn", Theme.Gold),
                trapAvoid = Condition("shield", Theme.Mint),
                stunned = Condition("dizzy", Theme.Gold),
                emote = disc.AddEmote(emote),
            }
        );
        disc.Every(() => head.Colour = face.doneUpdates ? Theme.Dim : Colour.White);
        return face;
    }

    /// <summary>The round's clock with the sniper's head beside it, on the side that is given as -1 or 1.</summary>
    public static SniperFace AddClockAndSniper(this SceneObject parent, Place place, Colour colour, int side)
    {
        SceneObject root = parent.AddNode("Clock", place);
        Image head = root.AddPortrait("Sniper", Place.Square(48, side * 84, 8), Theme.Red);
        SceneObject disc = head.Object.Parent!;
        head.Sprite = Icons.Get(SniperHead);

        // The player's mask is only a badge here: as the portrait it made the sniper look like one more thief.
        Image mask = disc.AddIcon(null, Place.Square(20, side * 23, -13));
        SceneObject conditions = disc.AddRow("Conditions", Place.Bottom(0, -44, 0, ConditionSide), spacing: 0);

        root.AddShape("Dial", Place.All, HudShapes.ClockFace);
        Image ring = root.AddShape("Time left", Place.Inset(5), Shapes.Dial(7), colour);
        ring.Fill = Fill.Clockwise;
        root.Every(() =>
            ring.FillAmount = Controller != null ? RoundClock.SecondsLeft(Controller) / GameController.parameters.duration : 1
        );
        Label digits = root.AddLabel("", Place.All, Theme.OnScene.Sized(24));
        Image flag = root.AddIcon("flag", Place.Square(38));

        // A round that is over has no time left by the rules, however early it ended: a red 0:00 would tell the wrong story.
        root.Every(() => digits.Enabled = !(flag.Enabled = Controller.Live()?.state >= GameState.Over));
        return root.Add(
            new SniperFace
            {
                face = mask,
                sniperNameTMP = disc.AddLabel("", Place.Bottom(side * 40, -22, 160, 16), Theme.OnScene.Sized(13)).OfAnyLength(),
                timer = digits,
                timerPanic = HudMotion.ClockPanic(digits.Object),
                sixteen = conditions.AddCondition("pixels", Theme.Violet),
                stunned = conditions.AddCondition("dizzy", Theme.Gold, "stun"),
                jammed = root.AddSign("jammed", Place.Bottom(0, -8, 0, 0), Theme.Violet),
                tutorial = root.AddSign("practice", Place.Square(0), Theme.Mint),
                emote = disc.AddEmote(Place.Square(40, side * 52, 0), hasPoint: false),
            }
        );
    }

    /// <summary>A tag that starts hidden.</summary>
    public static SceneObject AddSign(this SceneObject parent, string key, Place place, Colour colour) =>
        parent.AddTag(Text(key), place, colour).Object.Parent!.Hidden();

    private static Animator AddCondition(this SceneObject row, string icon, Colour colour, string? sound = null)
    {
        // The holder is as wide as its sign, so the row closes up when that goes.
        SceneObject holder = row.AddRow(icon, default);
        Image sign = holder.AddIcon(icon, Place.Square(ConditionSide), colour).Named(HudMotion.Shown);
        if (sound != null)
            sign.Object.Hidden().Sounding(sound);
        return HudMotion.PopsUp(holder);
    }
}
