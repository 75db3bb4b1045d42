/*
 * Builds the Widgets page out of six independent sections, each filled by its own method with
 * working samples of lists, downloads, presses, progress, tabs and panels. The samples are wired
 * by closures: a click or callback changes a label, tab or animation that was created just before
 * it, so the order of creation inside a method matters. Only the rewards section also receives the
 * page, since its drawer has to spread over all of it.
 */
using FE;
using Tarvik.UIAnim;

namespace Content.Screens;

// The front end's widgets that no screen of the game has a place for.
internal static partial class GalleryScene
{
    private static void Widgets(SceneObject page)
    {
        // The last two numbers are top and height. Two sections stacked in a column leave a gap of
        // 16 and end level: 340 + 16 + 248 = 604, and likewise 200 + 16 + 388 = 604. Changing one
        // height means moving its neighbour.
        EndlessLists(Section(page, "ENDLESS LISTS", 0, 0, 340));
        Download(Section(page, "DOWNLOAD", 0, 356, 248));
        Presses(Section(page, "PRESSES", 1, 0, 340));
        Progress(Section(page, "PROGRESS", 1, 356, 248));
        Callouts(Section(page, "TABS AND CALLOUTS", 2, 0, 200));
        RewardsAndPanels(Section(page, "REWARDS AND PANELS", 2, 216, 388), page);
    }

    private static void EndlessLists(SceneObject section)
    {
        // One row serves as the listItemPrefab of both lists below, so a change to it shows in
        // each. Its text field must point at the label inside the same node.
        SceneObject item = ScreenKit.NewNode("Endless item", Place.Sized(160, 34));
        item.AddShape("Ground", Place.All, Shapes.Row);
        item.Add(new UnlimitedScrollItem { text = item.AddPlayerText("Made-up", Place.Inset(new Edges(8, 0)), Theme.Caption) });

        // Completes a list that already has its scroll rectangle and prefab: gives it a data
        // source and spinner in the well around the view, adds a counter under the well, and
        // attaches the list last, once its fields are set. The list is returned so that the caller
        // can subscribe its OnScroll to the view.
        T Feed<T>(T list, ScrollView view)
            where T : UnlimitedScrollListBase
        {
            SceneObject well = view.Object.Parent!;
            (list.dataSource, list.spinner) = (well.Add<UnlimitedScrollDataSource>(), well.AddBusySign(Place.Bottom(0, 8, 40, 40)));
            Label count = well.AddLabel("", Place.BottomRow(-24, 20), Theme.Note);
            // A count is not negative, so -1 makes the first pass write the label. After that the
            // text is rebuilt only when the count differs from the stored one; at 20 items it
            // reads "20 in the plain list" until the number moves.
            int shown = -1;
            well.Every(() =>
                count.Text = shown == list.CurrentItemCount ? count.Text : $"{shown = list.CurrentItemCount} in the {view.Name}"
            );
            return well.Add(list);
        }

        ScrollView plain = section.AddWell("Well", Place.TopLeft(20, 48, 174, 256)).AddScrollView("plain list", Place.Inset(6), 4);
        plain.Scrolled.Add(Feed(new UnlimitedScrollList { scrollRect = plain, listItemPrefab = item }, plain).OnScroll);
        RecyclingList looping = section
            .AddWell("Well", Place.TopRight(20, 48, 174, 256))
            .AddList("recycling list", Place.Inset(6), item, 0, 4);
        looping.Scrolled.Add(Feed(new UnlimitedLoopingScrollList { scrollRect = looping }, looping).OnScroll);
    }

    private static void Download(SceneObject section)
    {
        SceneObject well = section.AddWell("Well", Place.Row(48, 116, 20));
        // The icon starts without a picture, and the downloader holds both it and the spinner from
        // the same well. Submitting the address field below is what starts a download.
        ImageDownloader downloader = well.Add(
            new ImageDownloader
            {
                image = well.AddIcon(null, Place.Inset(6)).Named("Fetched picture"),
                spinner = well.AddBusySign(Place.Square(56)),
            }
        );
        section
            .AddField("Address", Place.Row(180, 46, 20), "The address of a picture")
            .Submitted.Add(address => downloader.StartDownloadFromUrl(address, null));
    }

    private static void Presses(SceneObject section)
    {
        SceneObject pad = section.AddWell("Hold me", Place.Row(48, 56, 20)).Get<Image>()!.Catching().Object;
        Label said = pad.AddLabel("Click or hold", Place.All, Theme.Value);
        // Both outcomes write to the same label, so it tells how the latest press was judged. The
        // limit between them is set by maxHoldTime.
        pad.Add(
            new ClickableDuration
            {
                maxHoldTime = 0.6f,
                OnClick = _ => said.Text = "It was a click",
                OnHeld = () => said.Text = "It was held",
            }
        );

        SceneObject hand = section.AddRow("Hand of cards", Place.Row(120, 90, 20), -24);
        // The position in the array doubles as the tile's quality, from 0 for the rocket to 4 for
        // the chute, so reordering the names also changes their looks. The negative spacing of the
        // row makes the cards overlap, which gives ChangeButtonLayer something to show.
        foreach ((int quality, string thing) in new[] { "rocket", "mine", "magnet", "can", "chute" }.Index())
            hand.AddTile(thing, Place.Square(88), quality, thing).Object.Add<ChangeButtonLayer>();

        SceneObject star = section.AddIcon("star", Place.Bottom(-130, 24, 84, 84), Theme.Gold).Catching().Object;
        star.Add<AlphaHitTest>();
        // The star is the button and also the object that its ClickToHide acts on, so the whole
        // sample lives on one node.
        star.Add<Button>().OnClick(star.Add(new ClickToHide { objectToHide = star }).OnClick);
        section.AddParagraph(
            "Only the star's own shape takes the click that hides it.",
            Place.BottomRight(20, 24, 260, 64),
            Theme.Body.Left
        );
    }

    private static void Progress(SceneObject section)
    {
        AnimatedBar bar = section.AddAnimatedBar("Wrapping bar", Place.Row(56, 17, 24), Face.Buy);
        bar.animationSpeed = 1;
        Badge badge = bar.Object.AddNewBadge("Wrapped", Place.TopRight(-10, -12, 21, 21), out _);

        // The points have no size and serve only as positions. The first lies at -160 across,
        // where the coin icon is also placed, so the coin does not jump when it sets off.
        SceneObject[] way =
        [
            .. new Vector2[] { new(-160, 0), new(-50, 24), new(50, -24), new(160, 0) }.Select(at =>
                section.AddNode("Point", Place.Square(0, at.X, at.Y))
            ),
        ];
        LinearSpline coin = section
            .AddIcon("coin", Place.Square(34, -160), Theme.Gold)
            .Object.Add(new LinearSpline { points = way, time = 1.3f });
        // The badge is shown by the bar's callback and hidden by the coin's arrival, so the two
        // animations share it, and changing either duration changes how long it stays up.
        coin.onDone.Add(() => badge.Hide(quick: false));
        section
            .AddButton("Earn", Place.Bottom(0, 24, 160, 44), Face.Go)
            .OnClick(() =>
            {
                // The target of 1.7 lies beyond a full bar, which is what makes this a test of
                // wrapping; 0.4 is the other end of the run. Reset precedes Go so that each press
                // sends the coin from the start of its path.
                bar.SetValue(0.4f, 1.7f, animate: true, null, () => badge.Show(0));
                coin.Reset();
                coin.Go();
            });
    }

    private static void Callouts(SceneObject section)
    {
        SceneObject notes = section.AddRow("Callouts", Place.Row(124, 44, 20));
        NavCallouts callouts = notes.Add<NavCallouts>();
        // Three callouts are made although Choose passes only two labels, so the case with one to
        // spare is covered too. Each handler captures its own index, and the array must be in
        // place before Choose first calls Initialise.
        callouts._multiLabel =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(index =>
                {
                    Image ground = notes.AddShape("Callout", Place.Sized(110, 34), Shapes.Flat(Shapes.Round)).Catching();
                    ground.Object.Add<Button>().OnClick(() => callouts.OnClickMulti(index));
                    return new NavCallouts.Callout(ground, ground.Object.AddLabel("", Place.All, Theme.Caption.In(Theme.Ink)));
                }),
        ];
        new Panel
        {
            // The panel is given the names of the two NavCallouts methods as text. Taking them
            // with nameof keeps them right when the methods are renamed.
            ByTriggers = true,
            OnShown = nameof(NavCallouts.OnShown),
            OnHidden = nameof(NavCallouts.OnHidden),
            Looks = [PanelLook.Pop],
        }.AddTo(notes);

        UITab[] tabs = [new(), new()];
        // Sets both tabs together so that exactly one is on, then gives the callouts their labels
        // and colours before showing or hiding them. Choosing a callout calls this again with
        // false, which returns to the Silent tab and hides the callouts. The cast gives the two
        // method groups a common type, which the conditional needs before it can be called.
        void Choose(bool isCalling)
        {
            tabs[0].Toggle(!isCalling);
            tabs[1].Toggle(isCalling);
            callouts.Initialise(["Sale", "Season"], [Theme.Gold, Theme.Mint], _ => Choose(false));
            (isCalling ? callouts.Show : (Action<Action?>)callouts.Hide)(null);
        }

        foreach ((int index, string name) in new[] { "Silent", "Calling" }.Index())
        {
            // The offsets come to -86 and 86, and with a width of 164 the two tabs sit evenly
            // about the middle with 8 between them.
            SceneObject tab = section.AddNode(name, Place.Top(index * 172 - 86, 52, 164, 44));
            tabs[index].tabImageInactive = tab.AddShape("Off", Place.All, Shapes.Chip(Face.Off)).Catching().Object;
            tabs[index].tabImageActive = tab.AddShape("On", Place.All, Shapes.Chip(Face.Plain)).Catching().Object;
            // The first state is set on the tab itself and not through Choose, so building the
            // page does not start the callouts; they are first initialised by a click.
            tabs[index].Toggle(index == 0);
            tab.Add(new TableTabButton { Textfield = tab.AddLabel(name, Place.All, Theme.Value) });
            tab.Add<Button>().OnClick(() => Choose(index == 1));
        }
    }

    private static void RewardsAndPanels(SceneObject section, SceneObject page)
    {
        SceneObject ranks = section.AddRow("Ranks", Place.Row(52, 64, 20), 8);
        foreach (
            (string stage, int stars) in new[]
            {
                ("rank_bronze", 0),
                ("rank_silver", 1),
                ("rank_gold", 2),
                ("rank_platinum", 3),
                ("rank_diamond", 5),
            }
        )
        {
            ranks.AddRankBadge(stage, Place.Square(60)).Configure(stage, stars);
        }

        SceneObject rewards = section.AddRow("Rewards", Place.Row(136, Rewards.Size.Y, 10), 0);
        foreach (string reward in (string[])["cash", "gold"])
        {
            // Each pass makes a separate copy of the template under the row and switches on just
            // the reward it is named after. Both amounts are written in either case, which spares
            // a second choice.
            RewardPanel panel = Resources.Load<RewardPanel>(RewardPanel.TEMPLATE)!.Clone(rewards);
            (reward == "cash" ? panel.cashReward : panel.goldReward)!.Active = true;
            (panel.nicerCashAmount!.Text, panel.nicerGoldAmount!.Text) = ("$1,250", "40");
        }

        // The drawer is hung on the page, not on this section, so its root and veil cover the
        // other sections as well.
        UIAnimPanel drawer = Drawer(page);
        section.AddButton("Open the drawer", Place.Bottom(0, 32, 240, 48), Face.Plain).OnClick(drawer.Show);
    }

    /// <summary>
    /// Builds the drawer as a full-page root holding a veil and a box. The skrim comes first
    /// because the panel takes a reference to it. Opening starts from the locator at -160 with the
    /// curve rising from 0.9 to 1; closing makes no move and only runs the curve back to 0.9 in the
    /// shorter time.
    /// </summary>
    private static UIAnimPanel Drawer(SceneObject page)
    {
        SceneObject root = page.AddNode("Drawer", Place.All);
        SceneObject veil = root.AddVeil("Skrim");
        UIAnimSkrim skrim = veil.Add(
            new UIAnimSkrim
            {
                faderRoot = veil.Add<Group>(),
                showSkrim = new()
                {
                    fadeType = FadeType.Show,
                    delay = 0,
                    duration = Theme.Quick,
                },
                hideSkrim = new() { delay = 0, duration = Theme.Quick },
            }
        );
        SceneObject box = root.AddPanel("Box", Place.Sized(372, 140), "A DRAWER");
        box.AddLabel("A click beside it shuts it.", Place.Row(64, 30, 20), Theme.Body);
        UIAnimPanel drawer = root.Add(
            new UIAnimPanel
            {
                animRoot = box,
                faderRoot = box.Add<Group>(),
                skrim = skrim,
                locatorStart = root.AddNode("Below", Place.Square(0, 0, -160)),
                showStack = new()
                {
                    delay = 0,
                    duration = Theme.Slow,
                    fadeType = FadeType.Show,
                    xyCurve = Curve.Linear((0, 0.9f), (1, 1)),
                    moveFromType = MoveType.Locator,
                    moveEase = Ease.OutBack,
                },
                hideStack = new()
                {
                    delay = 0,
                    duration = Theme.Quick,
                    useMove = false,
                    xyCurve = Curve.Linear((0, 1), (1, 0.9f)),
                },
            }
        );
        Group whole = root.Add<Group>();
        // The root covers the page even when the drawer is shut, so input is blocked only while
        // the state is other than Off. That includes the opening and closing animations, during
        // which the widgets underneath stay out of reach.
        root.Every(() => whole.BlocksInput = drawer.panelState != UIAnimPanel.PanelState.Off);
        return drawer;
    }
}
