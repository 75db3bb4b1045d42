/*
 * Builds the two boxes that the navigation bars open about the level: a popup with a progress ring
 * and the gains of the next level, and the level-up box with its gains and unlocks. AddTo is the
 * way in; it builds both on the given canvas and fills the fields through which NavBars drives
 * them. Both boxes start hidden and are shown by animator triggers. What is visible inside them is
 * not set once but worked out again by callbacks, from the popup, a picture or an animator flag.
 * The level number in both is copied from the bars' own label.
 */
using FE;
using Tarvik.UIAnim;

namespace Content.Screens;

/// <summary>What the bars open about the player's level: how far he has come, and that he has reached a new one.</summary>
internal static class LevelScreens
{
    private const float Width = 440;

    private static readonly TextTable Text = CoreScene.Text;

    /// <summary>
    /// AddLevelPopup returns its popup for assignment here, while AddLevelUp writes its label, card
    /// and animator fields straight into the bars.
    /// </summary>
    public static void AddTo(NavBars bars, SceneObject canvas)
    {
        bars.levelPopup = AddLevelPopup(bars, canvas);
        AddLevelUp(bars, canvas);
        bars._playerXPFilltime = 1.4f;
        bars.initialTeaseDelay = 0.9f;
        bars.teaseDelay = 2;
    }

    private static LevelPopup AddLevelPopup(NavBars bars, SceneObject canvas)
    {
        DialogBox box = canvas.AddDialogBox("Level popup", Text["LEVEL_TITLE"], Words.For("Needed"), "star", Face.Go, Width);
        LevelPopup popup = box.Object.Hidden().Add(new LevelPopup { xpNeeded = box.Message });

        // The dark ring is 13 thick, and the track and filling are 9 thick and inset by 2, which
        // leaves a rim of 2 on both sides: radii 58 to 45 around 56 to 47.
        SceneObject ring = box
            .Box.AddRow("Progress", Place.Sized(0, 124))
            .AddShape("Ring", Place.Square(116), Shapes.Ring(13), Theme.Ink.WithAlpha(0.55f))
            .Object;
        // The row was added last. Giving it the message's index puts it where the message stood
        // and moves the message below it. The index is set on the parent, since the ring itself
        // sits inside the row.
        ring.Parent!.SiblingIndex = box.Message.Object.SiblingIndex;
        ring.AddShape("Track", Place.Inset(2), Shapes.Ring(9), Theme.TrackLight);
        popup.xpRingFill = ring.AddShape("Filling", Place.Inset(2), Shapes.Dial(9), Theme.Mint);
        (popup.xpRingFill.Fill, popup.xpRingFill.FillAmount) = (Fill.Clockwise, 0);
        AddLevelNumber(bars, ring, Place.Inset(20), Theme.Title);

        SceneObject next = box.Body.AddLabel(Text["NEXT_LEVEL"], Place.Sized(0, 26), Theme.Heading).Object;
        SceneObject gains = box.Body.AddRow("Gains", Place.Sized(0, 92), 8);
        // At the top level there is no next one, so heading and gains go together. The callback
        // hangs on the body and not on the objects it switches, so switching them off cannot
        // silence it.
        box.Body.Every(() => next.Active = gains.Active = !popup.IsAtTop);
        (popup.nextHealthBoost, popup.nextStaminaBoost, popup.nextAdrenalineBoost) = AddGains(gains);
        SceneObject unlock = gains.AddShape("Unlock", Place.Square(92), Shapes.Tile(Theme.Qualities[2])).Object;
        Image picture = popup.nextRewardItem = unlock.AddIcon(null, Place.Inset(6));
        // The tile follows its picture: enabling or disabling the nextRewardItem image is enough
        // to make the frame come or go with it.
        gains.Every(() => unlock.Active = picture.Enabled);

        box.AddButton(Text["GOT_IT"], Face.Go, isMain: true).OnClick(popup.Hide).OnKey(Key.Enter);
        box.OnClickOutside(popup.Hide);
        box.Box.Sounding("panel-open");
        popup.mainAnimator = box.Object.AddMotion(new Panel { ByTriggers = true });
        box.Object.AwayWhileHidden();
        return popup;
    }

    private static void AddLevelUp(NavBars bars, SceneObject canvas)
    {
        DialogBox box = canvas.AddDialogBox("Level-up", Words.For("New level"), Text["LEVEL_UP_LINE"], "star", Face.Go, Width);
        box.Object.Hidden();
        AddRays(box.Veil);
        // The ribbon added below takes the place of the sign and the title, which the dialog box
        // brings along by itself.
        box.Sign.Object.Active = box.Title.Object.Active = false;
        AddRibbon(box.Box);
        Label level = AddLevelNumber(bars, box.Box, Place.Sized(0, 60), Theme.Headline.Sized(54).In(Theme.Mint));
        level.Object.SiblingIndex = box.Message.Object.SiblingIndex;
        level.Object.Add(Landing());

        (bars.statIncreaseHealth, bars.statIncreaseStamina, bars.statIncreaseAdrenaline) = AddGains(
            box.Body.AddRow("Gains", Place.Sized(0, 92), 8)
        );
        SceneObject slot = box.Body.AddWell("Unlocks", Place.Sized(0, 124));
        // The lock has the same place as the frame of the unlock card. The card is added after it,
        // so its frame covers the lock once it appears.
        slot.AddFreePlace("Locked", Place.Left(12, 0, 100, 100), "lock");
        bars.unlockCard = AddUnlockCard(slot);

        FaceButton close = box.AddButton(Text["CONTINUE"], Face.Go, isMain: true).OnKey(Key.Enter).OnKey(Key.Escape);
        box.Box.Sounding("level-up");
        Animator animator = bars.levelUpAnimator = box.Object.AddMotion(new Panel { ByTriggers = true, Show = "levelup" });
        // Declares the flag that the callback below reads by the same name; the two texts must
        // agree. While it is true, the whole unlock slot is left out of the box.
        animator.Machine!.Bool("no_unlocks");
        close.OnClick(bars.CloseLevelUp);
        AnimName noUnlocks = "no_unlocks";
        box.Object.Every(() => slot.Active = !animator.GetBool(noUnlocks));
        box.Object.AwayWhileHidden();
    }

    /// <summary>Says what the bars' own badge says.</summary>
    private static Label AddLevelNumber(NavBars bars, SceneObject parent, Place place, TextStyle style)
    {
        Label number = parent.AddNumber("Level shown", place, style);
        // Copies the badge's text, so the number is formatted in one place. The bars' _playerLevel
        // must be set before this first runs.
        number.Object.Every(() => number.Text = bars._playerLevel.Text);
        return number;
    }

    /// <summary>
    /// The tuple is evaluated from left to right, so the wells stand in the row in the order of the
    /// returned labels. Both callers take the labels apart by position, so a change of order here
    /// must be made there too.
    /// </summary>
    private static (Label Health, Label Stamina, Label Adrenaline) AddGains(SceneObject row)
    {
        Label Gain(string key, string icon, Colour colour)
        {
            SceneObject well = row.AddWell(key, Place.Sized(0, 92));
            // The wells have a width of 0 and equal flexible shares, so they divide what the row
            // has left. In the popup that is the room beside the unlock tile, 92 wide.
            well.Add(new LayoutSize { Flexible = 1 });
            well.AddIcon(icon, Place.Top(0, 8, 32, 32), colour);
            well.AddLabel(Text[key].Text, Place.BottomRow(7, 18, 4), Theme.Note.In(Theme.Quiet));
            return well.AddNumber("Gain", Place.Row(40, 26, 4), Theme.Name.Sized(22).In(Theme.Mint));
        }

        return (Gain("HEALTH", "heart", Theme.Red), Gain("STAMINA", "boot", Theme.Blue), Gain("ADRENALINE", "bolt", Theme.Gold));
    }

    private static LevelUpItemUnlockCard AddUnlockCard(SceneObject slot)
    {
        SceneObject card = slot.AddNode("Card", Place.All);
        Image picture = card.AddShape("Frame", Place.Left(12, 0, 100, 100), Shapes.Tile(Theme.Qualities[2]))
            .Object.AddIcon(null, Place.Inset(5));
        // The words begin at 128: the frame starts at 12 and is 100 wide, which leaves a gap of
        // 16.
        SceneObject words = card.AddNode("Words", Place.Inset(new Edges(128, 0, 14, 0)));
        words.AddLabel(Text["IN_THE_STORE"], Place.Row(78, 22), Theme.Note.Left.In(Theme.Quiet));

        // The looks find their targets by name, so "Frame" and "Words" must match the nodes made
        // above. The frame shrinks from 1.8 times its size, and the words slide in 0.25 seconds
        // later.
        Animator animator = new Panel
        {
            ByTriggers = true,
            ShowSeconds = Theme.Slow,
            Looks = [new("Frame", Scale: 1.8f, Ease: Ease.OutBack), new("Words", new(24, 0), Delay: 0.25f)],
        }.AddTo(card);
        // Gives the card its sound, which the next statement has the "showing" clip call 0.05
        // seconds in. That statement needs a state of this name whose first clip is a
        // PropertyClip; otherwise it throws while the scene is built.
        card.AddCue("card-silver");
        ((PropertyClip)animator.Machine!.Bool("last_card").Base.Find("showing")!.Clips[0]).Calls(0.05f, nameof(UISpotEffectOnCue.Cue));
        return card.Add(
            new LevelUpItemUnlockCard
            {
                item = picture,
                title = words.AddLabel(Words.For("Kind"), Place.Row(24, 22), Theme.Heading.Left),
                itemName = words.AddLabel(Words.For("Unlocked"), Place.Row(46, 32), Theme.Subtitle.Left),
                mainAnimator = animator,
            }
        );
    }

    private static void AddRibbon(SceneObject box)
    {
        SceneObject ribbon = box.AddRibbon(Text["LEVEL_UP"], Place.Top(0, -32, 300, 64), Face.Buy).Object.Parent!;
        // Keeps the layout of the box from placing the ribbon, which is 64 high and set 32 above
        // the top edge, so that it straddles the edge by halves.
        ribbon.Add(new LayoutSize { Ignored = true });

        SceneObject window = ribbon.AddNode("Sheen", Place.Inset(4));
        window.Add<Clip>();
        Image streak = window.AddShape("Streak", Place.Sized(30, 110), Shape.Plain);
        streak.Object.LocalRotation = Rotations.Euler(0, 0, -20);
        Colour clear = Colour.White.WithAlpha(0);
        // The window is 292 wide, so the locators, 160 to either side of its middle, lie 14 beyond
        // its edges. The gradient is clear at both ends, which hides where the streak starts and
        // stops.
        window.Add(
            new UIAnimSheen
            {
                sheen = streak,
                locatorStart = window.AddNode("From", Place.Square(0, -160)),
                locatorEnd = window.AddNode("To", Place.Square(0, 160)),
                colorGradient = new Gradient((0, clear), (0.5f, Colour.White.WithAlpha(0.5f)), (1, clear)),
                initialDelay = Theme.Slow,
                durationMin = 0.6f,
                durationMax = 0.6f,
                delayMin = 1.5f,
                delayMax = 2.5f,
            }
        );
    }

    private static void AddRays(SceneObject veil)
    {
        const int Count = 12;
        var fan = new Shape(
            (painter, rect) =>
            {
                // One buffer serves all rays: the centre stays in the first corner, and the other
                // two are overwritten for each ray. It is allocated outside the loop because stack
                // memory is not released until the method returns.
                Span<GraphicVertex> corners = stackalloc GraphicVertex[3];
                corners[0] = new(rect.Centre, Colour.White, default);
                for (int ray = 0; ray < Count; ray++)
                {
                    // A ray fills 0.45 of its slot of 30 degrees. Ray 0 runs from 0 to 13.5
                    // degrees and ray 1 from 30 to 43.5. The outer corners are transparent, so
                    // each ray fades outwards.
                    for (int side = 0; side < 2; side++)
                    {
                        (float sin, float cos) = MathF.SinCos((ray + side * 0.45f) * MathF.Tau / Count);
                        corners[1 + side] = new(rect.Centre + new Vector2(cos, sin) * rect.Width / 2, Colour.White.WithAlpha(0), default);
                    }
                    painter.Triangles(null, corners, [0, 1, 2]);
                }
            }
        );
        SceneObject rays = veil.AddShape("Rays", Place.Square(1100), fan, Theme.Gold.WithAlpha(0.7f)).Object;
        rays.Add(new SpriteRotate { speedZ = -9 });
        rays.Add<Group>();
        // Fades the group added just above. The curve ends at 0.6, so over the shape's own 0.7 the
        // rays settle at an opacity of about 0.42.
        rays.Add(
            new UIAnimFlash
            {
                animType = UIAnimBase.AnimType.Once,
                isCanvasGroup = true,
                faderCurve = Curve.Linear((0, 0), (0.2f, 1), (1, 0.6f)),
                xyCurve = Curve.Linear((0, 0.3f), (0.4f, 1), (1, 1)),
                ease = Ease.OutQuad,
            }
        );
    }

    /// <summary>
    /// The number grows from 0.4 to 1.3 of its size, dips to 0.95 and ends at 1. The size must end
    /// at 1 and the wobble at 0, or the number would come to rest too large, too small or askew.
    /// </summary>
    private static UIAnimBounceWobble Landing() =>
        new()
        {
            animType = UIAnimBase.AnimType.Once,
            xyCurve = Curve.Smooth((0, 0.4f), (0.45f, 1.3f), (0.75f, 0.95f), (1, 1)),
            wobbleCurve = Curve.Smooth((0, -2), (0.45f, 1), (1, 0)),
            durationMin = 0.55f,
            durationMax = 0.55f,
        };
}
