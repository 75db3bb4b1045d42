/*
 * Builds the bar at the top of the screen and fills the fields of NavBars, which receives the
 * clicks and reports of the bar. Build lays shading bands under two groups, left and right, inside
 * the device's safe area; the Add methods then fill the groups. Buttons that NavBars switches by
 * direction are collected in its _buttons array, mostly through Direct. BarArrangement later moves
 * the player's card and fades what belongs to the hub, so several measures here have to agree with
 * it. The panel at the end slides the groups in and out by their node names.
 */
using FE;
using Tarvik.UIAnim;
using static FE.NavBars;

namespace Content.Screens;

/// <summary>The top bar: the way back and the player on the left, his money and the options on the right.</summary>
internal static class Bars
{
    private const float Height = 88;

    /// <summary>Seconds. A new level is told on arrival, not when the player is already at something else.</summary>
    private const float ExperienceRunsFor = 1.5f;

    private static readonly TextTable Text = CoreScene.Text;

    [CorePiece]
    private static void Build(CoreScene hub)
    {
        SceneObject canvas = hub.AddCanvas("Bars", SortingOrders.Bars);
        NavBars bars = canvas.Add(new NavBars { _playerXPFilltime = ExperienceRunsFor });
        (hub.Core._navBars, hub.Core._foreground) = (bars, canvas.Get<Canvas>()!);
        AddBands(canvas);

        // The bands were added to the canvas itself, so they run to the edges of the screen while
        // the two groups keep inside the safe area.
        SceneObject safe = canvas.AddNode("Safe area", Place.All);
        safe.Add(new ApplyDeviceSafeArea { rectToAdjust = safe.Get<Element>()! });
        SceneObject left = safe.AddNode("Top left", Place.Row(0, Height));
        SceneObject right = safe.AddNode("Top right", Place.Row(0, Height));
        // Input starts off on both sides. BarArrangement also reads this flag on the left group,
        // to tell whether a resting bar may be rearranged at once.
        bars.TopLeft = left.Add(new Group { AcceptsInput = false });
        bars.TopRight = right.Add(new Group { AcceptsInput = false });

        FaceButton back = left.AddRoundButton("Back", Place.Left(24, 0, 48, 48), "back");
        back.Object.Get<ClickSound>()!.Sound = "back";
        // The button starts out of use, and without greying: BarArrangement fades it out entirely
        // while it is not interactable.
        back.Look.Greys = back.Interactable = false;
        bars.Direct(ButtonDir.SouthWest, back);

        // Starts 14 past the player's card, which ends at 20 + 312 = 332. Rank, inbox and social
        // links with their gaps take 156 + 46 + 270 + 28 = 500 of the 540.
        SceneObject hubOnly = left.AddRow("On the hub", Place.Left(346, 0, 540, Height), 14, Align.Start);
        AddRank(bars, hubOnly);
        AddPost(bars, hub.Core, hubOnly);
        AddSocial(bars, hub.Core, hubOnly);
        left.Add(
            new BarArrangement
            {
                Bars = bars,
                Back = back,
                Card = AddPlayer(bars, left),
                HubOnly = hubOnly.Add<Group>(),
            }
        );

        AddMoney(bars, hub.Core, right);
        bars.Direct(ButtonDir.SouthEast, right.AddRoundButton("Options", Place.Right(26, 0, 40, 40), "gear"));

        LevelScreens.AddTo(bars, hub.Popups);
        AddRename(bars, hub.Popups);
        // Looks finds its nodes by name, so Bands, Top left and Top right must be spelled as where
        // they are made. The groups travel 100, a little more than the bar's height, so that they
        // leave the screen completely.
        new Panel
        {
            ShownState = "idle",
            OnShown = nameof(NavBars.OnShown),
            OnHidden = nameof(NavBars.OnHidden),
            ShowSeconds = Theme.Normal,
            HideSeconds = Theme.Quick,
            Looks = [new("Bands"), new("Top left", new(0, Height + 12)), new("Top right", new(0, Height + 12), Delay: 0.15f)],
        }.AddTo(canvas);
    }

    /// <summary>Makes the button one of those that the director switches and listens to.</summary>
    private static void Direct(this NavBars bars, ButtonDir direction, Button button)
    {
        // The array is replaced by a longer one, so entries made earlier stay. A direction may
        // occur more than once: the two money counters share NorthEast.
        bars._buttons = [.. bars._buttons, new DirectionButton(direction, button)];
        button.OnClick(() => bars.OnClick((int)direction));
    }

    // They lie under the screens, and shade only the scene.
    private static void AddBands(SceneObject canvas)
    {
        SceneObject layer = canvas.AddNode("Bands", Place.All);
        layer.Add(new Canvas { SortingOrder = -1 });
        UINavBackground bands = layer
            .AddNode("Shade", Place.All)
            .Add(
                new UINavBackground
                {
                    Colour = Theme.Ink.WithAlpha(0.34f),
                    CatchesPointer = false,
                    topBarHeight = 44,
                    bottomBarHeight = 24,
                    angleOffsetY = 24,
                    edgeSmooth = 72,
                }
            );
        // The shading does not measure itself here; its width is copied from the element each time
        // that is resized.
        bands.Element.Resized += () => bands.width = bands.Element.Rect.Width;
    }

    private static Element AddPlayer(NavBars bars, SceneObject parent)
    {
        // The left edge of 20 and the width of 312 are also what BarArrangement restores on the
        // hub. Change them in both places.
        SceneObject card = parent.AddNode("Player", Place.Left(20, 0, 312, 64));
        SceneObject plate = card.AddShape("Level", Place.Inset(new Edges(30, 3, 0, 3)), Shapes.Panel(18)).Catching().Object;
        Pressable(plate).OnClick(bars.OnLevelButton);

        // The text starts at 30 + 12 + 28 = 70 on the card, clear of the portrait, which reaches
        // to 62.
        SceneObject names = plate.AddRow("Names", Place.Row(7, 24, 12).Indented(28), 8, Align.Start);
        bars._playerName = names.AddLabel(Words.For("Name"), default, Theme.Value.Left).Yielding();
        bars._playerTitle = names.AddLabel(Words.For("Title"), default, Theme.Note.Left).Yielding();
        bars._playerName.ExpectsCut = bars._playerTitle.ExpectsCut = true;

        bars._playerXPBar = plate.AddBar("Experience", Place.Row(35, 13, 12).Indented(28), Face.Go, 0);
        // Hangs on the bar's parent and not on the bar's own object, so the number is laid out
        // over that whole parent.
        bars._playerXP = bars._playerXPBar.Object.Parent!.AddNumber("XP", Place.All, Theme.OnScene.Sized(12.5f) with { Outline = 2 });

        bars._maskIcon = card.AddPortrait("Mask", Place.Left(2, 0, 60, 60), Theme.Blue, isOwn: true);
        Pressable(bars._maskIcon.Object.Parent!.Get<Image>()!.Catching().Object).OnClick(bars.OnMaskButton);

        SceneObject badge = card.AddNode("Level badge", Place.BottomLeft(8, -11, 48, 19));
        bars._playerLevel = badge
            .AddShape("Chip", Place.All, Shapes.Chip(Face.Go))
            .Object.AddNumber("Level number", Place.Inset(new Edges(4, 0)), Theme.Caption.In(Face.Go.Ink));
        // The animator sits on the badge, so the level number swells and the rest of the card
        // keeps still.
        bars._playerLevelAnimator = badge.Add(new Animator { Machine = Swelling("levelup") });
        return card.Get<Element>()!;
    }

    /// <summary>
    /// The empty path means the animator's own object. The scale goes from 1 to 1.6 at 0.15, dips
    /// to 0.92 at 0.4 and is back at 1 by 0.6, so the return to rest makes no jump. The trigger
    /// also names the state and its clip.
    /// </summary>
    private static StateMachine Swelling(string trigger)
    {
        StateMachine machine = new StateMachine("Swelling").Trigger(trigger);
        MachineState rest = machine.Base.Add("rest", new PropertyClip("rest", 1).Hold("", Property.Scale, 1));
        MachineState swell = machine.Base.Add(
            trigger,
            new PropertyClip(trigger, 0.6f).Move("", Property.Scale, Ease.InOutSine, (0, 1), (0.15f, 1.6f), (0.4f, 0.92f), (0.6f, 1))
        );
        // A second level gained during the swelling starts it again instead of being lost.
        machine.Base.FromAnyTo(swell).When(trigger).Restarting();
        swell.To(rest).AtEnd();
        return machine;
    }

    private static Button Pressable(SceneObject item)
    {
        item.Add<ClickSound>();
        return item.Add<Button>();
    }

    private static void AddRank(NavBars bars, SceneObject row)
    {
        SceneObject plate = bars.rankRoot = row.AddShape("Rank", Place.Sized(156, 58), Shapes.Panel(18)).Catching().Object;
        Button button = Pressable(plate).OnClick(bars.OnRankButton);
        // Entered by hand and not through Direct, which would also send the click to
        // NavBars.OnClick; this button already has OnRankButton.
        bars._buttons = [.. bars._buttons, new DirectionButton(ButtonDir.NorthWest2, button)];
        var icon = Place.Left(8, 0, 44, 44);
        Place first = Place.Row(7, 22, 12).Indented(44);
        Place second = Place.Row(28, 22, 12).Indented(44);

        // Ranked, locked and between seasons are three faces that fill the same plate. They are
        // kept in separate fields, because two of them active at once would lie over each other.
        SceneObject ranked = bars.rankUnlocked = plate.AddNode("Ranked", Place.All);
        bars._playerRankBadge = ranked.AddRankBadge("Badge", icon);
        ranked.AddLabel(Text["RANK"], first, Theme.Note.Left);
        bars._playerRank = ranked.AddNumber("Rank number", first, Theme.Value.Right);
        bars._playerRankBar = ranked.AddBar("Rank progress", Place.Row(35, 11, 12).Indented(44), Face.Buy, 0);

        SceneObject locked = bars.rankLocked = plate.AddNode("Locked", Place.All);
        locked.AddIcon("trophy", icon, Theme.Edge).Object.AddIcon("lock", Place.BottomRight(-2, 0, 22, 22), Theme.Quiet);
        locked.AddLabel(Text["SEASONS"], first, Theme.Note.Left);
        bars._rankLockedNum = locked.AddNumber("Opens at", second, Theme.Value.Left.In(Theme.Quiet));

        SceneObject next = bars.nextSeason = plate.AddNode("Between seasons", Place.All);
        next.AddIcon("calendar", icon, Theme.Gold);
        next.AddLabel(Text["NEXT_SEASON"], first, Theme.Note.Left);
        bars.nextSeasonDate = next.AddNumber("Starts", second, Theme.Value.Left);
    }

    private static void AddPost(NavBars bars, Core core, SceneObject row)
    {
        FaceButton post = row.AddRoundButton("Inbox", Place.Square(46), "mail", Face.Plain).OnClick(core.ShowInbox);
        bars._messagesLabel = post.Object.AddBadge("", Place.TopRight(2, -6, 0, 21)).Named("Unread");
        // The badge's parent is the thing that is hidden and that bounces, so the number moves
        // together with its chip.
        bars.inboxIndicator = bars._messagesLabel.Object.Parent!.Hidden();
        // With both durations equal, a bounce has one fixed length; the pause before it may lie
        // between 3 and 5. The curve starts and ends at 1, so the badge rests at its own size.
        bars.inboxIndicator.Add(
            new UIAnimBounceWobble
            {
                useWobble = false,
                xyCurve = Curve.Smooth((0, 1), (0.3f, 1.25f), (0.65f, 0.95f), (1, 1)),
                durationMin = Theme.Slow,
                durationMax = Theme.Slow,
                delayMin = 3,
                delayMax = 5,
            }
        );
    }

    // A community has its button only when the tables give its address.
    private static void AddSocial(NavBars bars, Core core, SceneObject row)
    {
        SceneObject social = bars._socialRoot = row.AddRow("Social", Place.Sized(270, Height), 12, Align.Start).Hidden();
        // A click runs both handlers: the bar is told first, then the popup opens.
        bars._promoCodeRoot = social
            .AddRoundButton("Codes", Place.Square(40), "ticket")
            .OnClick(bars.OnClickPromoCodes)
            .OnClick(() => core.ShowPromoCodePopup(redeem: true, static () => { }))
            .Object;

        // The address comes as a function because it is read again on each step, so a value that
        // arrives late still brings up its button. The step hangs on the row, so it does not
        // depend on the button it switches off.
        void Link(string name, string icon, Func<string?> address, Action open)
        {
            SceneObject button = social.AddRoundButton(name, Place.Square(40), icon).OnClick(open).Object;
            social.Every(() => button.Active = !string.IsNullOrEmpty(address()));
        }

        Link("Community", "crew", () => Constants.GameGlobals.facebookUrl, bars.OnFacebook);
        Link("News", "globe", () => Constants.GameGlobals.twitterUrl, bars.OnTwitter);
        Link("Chat", "chat", () => Constants.GameGlobals.discordUrl, bars.OnDiscord);
        Link("Streams", "video", () => Constants.GameGlobals.twitchUrl, bars.OnTwitch);
    }

    private static void AddMoney(NavBars bars, Core core, SceneObject parent)
    {
        MoneyCounter Counter(string currency, Place place, Action openStore)
        {
            // The shake moves the counter about inside a place that stays.
            MoneyCounter counter = parent
                .AddNode($"{currency} place", place)
                .AddMoney(currency, Place.Sized(place.Size.X, 42), hasPlus: true);
            counter.Object.Add(new SharedShake { shakeTag = $"{currency}_shake" });
            // openStore is attached before Direct adds its own handler, so one press opens the
            // store and also reaches NavBars.OnClick.
            bars.Direct(ButtonDir.NorthEast, counter.Plus!.OnClick(openStore));
            return counter;
        }

        // Measured from the right edge, the options take 26 to 66, gold 76 to 204 and cash 222 to
        // 368. BarArrangement sets the small player's card down at 378, so a wider counter here
        // would run into it.
        bars._cashLabel = Counter("cash", Place.Right(222, 0, 146, 42), core.ShowCashStore).Amount;
        bars._goldLabel = Counter("gold", Place.Right(76, 0, 128, 42), core.ShowGoldStore).Amount;
        // Starts disabled, so nothing shakes until it is enabled through yourMoneyMaker.
        bars.yourMoneyMaker = parent.Add(
            new TriggerShake
            {
                amplitude = 3,
                duration = Theme.Slow,
                Enabled = false,
            }
        );
    }

    private static void AddRename(NavBars bars, SceneObject canvas)
    {
        DialogBox box = canvas.AddDialogBox("Rename", Text["RENAME_TITLE"], Text["RENAME_LINE"], "edit", Face.Plain, 412);
        TextInput field = box.Body.AddField("New name", Place.Sized(0, 46), Text["RENAME_HINT"], maxLength: 13);
        // Submitting the field does the same as the button for done. Escape cancels both from
        // inside the field and through the cancel button.
        field.Submitted.Add(_ => bars.OnRenameDoneEditor());
        field.Object.Add(new FreshField { Escaped = bars.CancelRename });
        box.AddButton(Text["RENAME_CANCEL"], Face.Quiet).OnKey(Key.Escape).OnClick(bars.CancelRename);
        box.AddButton(Text["RENAME_DONE"], Face.Go, isMain: true).OnClick(bars.OnRenameDoneEditor);
        // In spite of their names, these two fields hold the dialog's ordinary input: the first
        // its object, the second the text field itself.
        bars._editorOnlyRename = field.Object;
        bars._editorOnlyRenameText = field;
        bars._renameDialogue = box.Object.AddMotion();
        box.Object.AwayWhileHidden();
    }
}
