/*
 * Builds the two safe dialogs on one shared frame. AddSafeBox makes the hidden box with its
 * picture, loot list and rank band, and hands back a BucketBrowser. Each public method then adds
 * its own popup component to the box, wires the buttons to that component's methods and fills its
 * fields with the parts made. The component has to exist before the buttons, since they bind to
 * its methods, so many of its fields are set only afterwards.
 */
using FE;

namespace Content.Screens;

public static partial class SafeParts
{
    private const float PopupWidth = 600;

    private static readonly Place PopupButton = Place.Sized(240, 60);

    /// <summary>"Safe popup", with the buttons "SAFE_START", "SAFE_OPEN_NOW", "SAFE_SPEED_UP" and "Close".</summary>
    public static LootSafePopup AddLootSafePopup(this SceneObject parent)
    {
        DialogBox box = AddSafeBox(parent, "Safe popup", out BucketBrowser buckets, out Button close);
        LootSafePopup popup = box.Object.Add(
            new LootSafePopup
            {
                buckets = buckets,
                safeName = box.Title,
                safeIcon = buckets._icon_holder.AddIcon("safe_bronze", Place.All),
                safeBronze = Icons.Get("safe_bronze"),
                safeSilver = Icons.Get("safe_silver"),
                safeGold = Icons.Get("safe_gold"),
                safeSolo = Icons.Get("safe_practice"),
            }
        );
        // The shared frame comes with a message line, but this popup keeps no reference through
        // which to fill it, so it is hidden.
        box.Message.Object.Hidden();
        close.OnClick(popup.Dismiss);
        box.OnClickOutside(popup.Dismiss);

        SceneObject time = AddTimeChip(box, out popup.safeTime, out SceneObject clock);
        // Both pictures fill the same 26 by 26 node, so they would overlap if shown together; the
        // turning hourglass starts hidden, leaving the still clock.
        popup.staticHands = clock.AddIcon("clock", Place.All, Theme.Quiet).Object;
        popup.clockHands = clock.AddIcon("hourglass", Place.All, Theme.Mint).Object.Hidden().Add(new SpriteRotate { speedZ = -90 }).Object;
        // AddSafeBox has already put the contents and the ranks into the body, so the chip is
        // moved ahead of them; the case popup leaves it behind them.
        time.MoveToFirst();

        // Of the three action buttons, only the start button begins visible. The popup receives
        // the objects of all three, so that it can swap them.
        popup.cooldownButton = box
            .Buttons.AddButton(Text["SAFE_SPEED_UP"], PopupButton, Face.Crew, "video")
            .OnClick(popup.OnSpeedUpCooldown)
            .Object.Hidden();

        popup.startButtonComponent = box
            .Buttons.AddButton(Text["SAFE_START"], PopupButton, Face.Go, isMain: true)
            .OnKey(Key.Enter)
            .OnClick(popup.OnStartUnlock);
        popup.startButton = popup.startButtonComponent.Object;
        popup.start_button_fader = popup.startButton.Add<Group>();

        // The variable keeps the PriceButton itself because two of its parts are needed below:
        // Currency is hidden, and Price goes to the popup.
        PriceButton open = box.Buttons.AddPriceButton(Text["SAFE_OPEN_NOW"], PopupButton, "gold").OnClick(popup.OnPurchaseUnlock);
        open.Currency.Object.Hidden();
        popup.openButtonComponent = open;
        popup.openButton = open.Object.Hidden();
        popup.openButtonPrice = open.Price;
        popup.open_button_fader = open.Object.Add<Group>();

        // The callback is passed as text, so nameof is what makes the compiler catch a rename of
        // the method.
        popup.mainAnimator = box.Object.AddMotion(onHidden: nameof(LootSafePopup.OnPopupHidden));
        return popup;
    }

    /// <summary>"Case popup", of the daily case and the progression safe, with the buttons "Open daily case", "Open progression safe" and "Close".</summary>
    public static MultiPurposeSafePopup AddCasePopup(this SceneObject parent)
    {
        DialogBox box = AddSafeBox(parent, "Case popup", out BucketBrowser buckets, out Button close);
        // The pictures all fill the same holder and start hidden, so the popup has to show the one
        // for its mode.
        SceneObject Art(string icon) => buckets._icon_holder.AddIcon(icon, Place.All).Object.Hidden();

        // Without the sign of what is counted, "x5" would promise five cases.
        SceneObject Earned(int goal)
        {
            // Case and sign come from the same row of Goals that the progression widget uses, so
            // the two agree on what a goal looks like.
            SceneObject art = Art(Goals[goal].Case);
            art.AddSign("Counted", Place.BottomRight(32, 2, 42, 42), Goals[goal].Sign, Face.Plain);
            return art;
        }

        // modeDisplay runs daily, thief, sniper, practice, whereas Goals runs sniper, thief,
        // practice. Hence the arguments 1, 0, 2: putting them in rising order would show the
        // sniper safe in the thief's place.
        MultiPurposeSafePopup popup = box.Object.Add(
            new MultiPurposeSafePopup
            {
                buckets = buckets,
                descriptionHeader = box.Title,
                instructions = box.Message,
                modeDisplay = [Art("safe_daily"), Earned(1), Earned(0), Earned(2)],
                modeCount = buckets._icon_holder.AddNumber("Goal", Place.BottomRight(-16, 4, 84, 44), Theme.Subtitle.Right),
            }
        );
        close.OnClick(popup.OnCloseAction);
        box.OnClickOutside(popup.OnCloseAction);

        popup._timer = AddTimeChip(box, out popup._timerLabel, out SceneObject clock);
        clock.AddIcon("clock", Place.All, Theme.Quiet);

        // Both openers share caption, key and handler; the name tells their objects apart, and the
        // progression one is hidden below.
        FaceButton AddOpener(string name) =>
            box
                .Buttons.AddButton(Text["SAFE_SLOT_OPEN"], PopupButton, Face.Buy, "unlock", isMain: true)
                .Named(name)
                .OnKey(Key.Enter)
                .OnClick(popup.OnClickTryOpen);

        FaceButton daily = AddOpener("Open daily case");
        FaceButton earned = AddOpener("Open progression safe");
        popup.openButtonDaily = daily;
        popup.openButtonDailyRoot = daily.Object;
        popup.openButtonDailyDimmer = daily.Object.Add<Group>();
        (popup.openButtonProgress, popup.openButtonProgressRoot) = (earned, earned.Object.Hidden());
        (popup.openButtonProgressText, popup.openButtonProgressDimmer) = (earned.Label, earned.Object.Add<Group>());

        popup._animator = box.Object.AddMotion(onHidden: nameof(InstructionPopup.OnClosed));
        return popup;
    }

    /// <summary>
    /// Leaves the clock node empty for the caller: the loot popup stacks two icons in it, the case
    /// popup puts in one.
    /// </summary>
    private static SceneObject AddTimeChip(DialogBox box, out Label time, out SceneObject clock)
    {
        SceneObject row = box.Body.AddRow("Timer", Place.Sized(0, 30), 8);
        clock = row.AddNode("Clock", Place.Square(26));
        time = row.AddLabel(Words.For("Time"), default, Theme.Value.In(Theme.Quiet));
        return row;
    }

    /// <summary>The safe on the left, what it holds on the right, and under that the band of ranks for which this is so.</summary>
    private static DialogBox AddSafeBox(SceneObject parent, string name, out BucketBrowser buckets, out Button close)
    {
        // Width of the left column. The loot well and the rank band are both indented by it, so
        // they line up, and the own rank gets 220 - 10 = 210.
        const float Picture = 220;
        DialogBox box = parent.AddDialogBox(name, Words.For("Name"), Words.For("Instructions"), "safe", Face.Buy, PopupWidth);
        box.Object.Hidden().Sounding("panel-open");
        close = box.AddClose(Place.TopRight(12, 12, 40, 40));

        SceneObject contents = box.Body.AddNode("Contents", Place.Sized(0, 208));
        // A lambda cannot capture an out parameter, so the callback at the end of this method
        // reads this local instead of buckets.
        BucketBrowser browser = buckets = contents.Add<BucketBrowser>();
        buckets._active_case_vfx = contents.AddRays(ShineName, Place.Left(-25, 0, 260, 260), Theme.Gold.WithAlpha(0.7f)).Object;
        buckets._icon_holder = contents.AddNode("Picture", Place.Left(10, 0, 190, 190));

        SceneObject well = contents.AddWell("Inside", Place.All.Indented(Picture));
        well.AddLabel(Text["SAFE_HOLDS"], Place.Row(10, 22, 16), Theme.Heading.Left);
        buckets.lootDescription = well.AddLootDescription("Loot", Place.Row(38, 160, 16));
        buckets._list_shade = well.AddShape("Shade", Place.All, Shapes.Flat(14), Theme.Ink.WithAlpha(0.3f)).Object.Hidden();

        // _rankControl is the entire row, own rank and band together, while _rank_text_holder
        // covers only the left part.
        SceneObject ranks = buckets._rankControl = box.Body.AddNode("Ranks", Place.Sized(0, 44));
        buckets._rank_text_holder = ranks.AddNode("Own rank", Place.Left(0, 0, Picture - 10, 30));
        buckets._rankLabel = buckets._rank_text_holder.AddLabel(Words.For("Rank"), Place.All, Theme.Value);
        SceneObject band = ranks.AddNode("Band", Place.All.Indented(Picture));
        Button lower = band.AddRoundButton("Lower ranks", Place.Left(0, 2, 38, 38), "left").OnClick(browser.OnClickPreviousBucket);
        Button higher = band.AddRoundButton("Higher ranks", Place.Right(0, 2, 38, 38), "right").OnClick(browser.OnClickNextBucket);
        // The arrows' state is read from the browser on each run, so nothing has to notify them
        // when the bucket changes. The lower arrow is off on the first bucket and the higher one
        // on the last; where a single bucket is both, neither can be pressed.
        box.Box.TurnedByWheel(lower, higher)
            .Every(() => (lower.Interactable, higher.Interactable) = (!browser.IsFirstBucket, !browser.IsLastBucket));
        SceneObject row = band.AddRow("Range", Place.Inset(new Edges(44, 0)), 8);
        buckets._rankBadge = row.AddRankBadge("Badge", Place.Square(40));
        row.AddLabel(Text["SAFE_FOR_RANKS"], default, Theme.Body);
        buckets._rankRange = row.AddNumber("Ranks", default, Theme.Name);
        return box;
    }
}
