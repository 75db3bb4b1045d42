/*
 * Builds the cash store as a hidden node in the hub and hands its parts to a CashStore component,
 * which the hub's core also keeps. The order matters: the flights of notes are made from the
 * finished packs, and the splines are then read from the flights. So the same index in
 * storePanels, moneyParticle and moneySpline belongs to one pack.
 */
using FE;

namespace Content.Screens;

internal static class CashStoreScene
{
    private const int Packs = 6;
    private const float PackHeight = 300;

    private static readonly TextTable Text = GoodsParts.Text;

    [CorePiece(1)]
    private static void Build(CoreScene hub)
    {
        SceneObject root = hub.Stores.AddNode("Cash store", Place.All).Hidden();
        CashStore store = hub.Core.cashStore = root.Add<CashStore>();
        (SceneObject panel, SceneObject row) = root.AddCounter(PackHeight, store.OnBack);
        store.content = panel;
        store.mainTitle = panel.AddCounterTitle(Text["CASH_STORE_TITLE"], "money_cash");
        store.caption = panel.AddLabel(Words.For("Why"), Place.Row(24, 36, 32), Theme.Subtitle.Left);
        store.caption.Object.Hidden();
        panel.AddFootnote(Text["CASH_STORE_NOTE"], "swap");
        store._freeCashRoot = panel.AddFreeMoney(Text["FREE_CASH"], store.OnClickFreeCash);

        // Numbers run from 1 to 6 and appear in the object names, while the array counts from 0.
        store.storePanels = [.. Enumerable.Range(1, Packs).Select(number => AddPack(row, number))];
        store.mainAnimator = root.AddMotion(nameof(CashStore.OnAnimationShow), nameof(CashStore.OnAnimationHide));
        // Takes the Group that the root may already have instead of adding a second.
        store.canvasGroup = root.GetOrAdd<Group>();

        // A point without size, which serves only as the end of the notes' path.
        SceneObject counter = root.AddNode("Cash counter", CounterParts.CashCounter);
        store.moneyParticle = [.. store.storePanels.Select(pack => AddFlight(root, pack, counter, store))];
        store.moneySpline = [.. store.moneyParticle.Select(notes => notes.Object.Get<LinearSpline>()!)];
    }

    private static SceneObject AddPack(SceneObject row, int number)
    {
        SceneObject card = row.AddShape($"Cash pack {number}", Place.Sized(CounterParts.PackWidth, PackHeight), Shapes.Row).Object;
        CashProduct pack = card.Add<CashProduct>();
        pack.selected = card.AddShape("Chosen", Place.All, Shapes.Ring(3, 14)).Object.Hidden();
        Label name = card.AddLabel(Words.For("Name"), Place.Row(18, 24, 8), Theme.Value.In(Theme.Quiet));
        // Read again and again because the pack has no sku while the card is being built; until it
        // has one, the name is empty.
        card.Every(() => name.Text = pack.sku?.name ?? "");
        pack.icon = card.AddPackPicture(Place.Top(0, 44, 144, 144), Theme.Cash);
        pack.cashValue = card.AddNumber("Amount", Place.Row(188, 36), Theme.Title.In(Theme.Cash));

        PriceButton buy = card.AddPriceButton(Words.For($"Buy cash {number}"), Place.BottomRow(18, 48, 12), "gold").OnClick(pack.OnClick);
        pack.goldValue = buy.Price;
        // The initialized check comes first, so the profile is not read too early. Gold equal to
        // the price is enough: with 100 gold, a pack for 100 is not too dear.
        card.Every(() => buy.IsTooDear = PlayerProfile.initialized && PlayerProfile.instance.gold < pack.Price);

        pack.discountText = card.AddOfferStar(Words.For("Saving"), Place.TopRight(-4, 36, 68, 68));
        pack.discountRoot = pack.discountText.Chip().Hidden();
        // This tag and the next share one place on the card, so showing both would lay one over
        // the other.
        pack.popularItem = card.AddPackTag(Text["PACK_POPULAR"], Theme.Violet);
        pack.bestValueItem = card.AddPackTag(Text["PACK_BEST_VALUE"], Theme.Mint);
        return card;
    }

    private static Glitter AddFlight(SceneObject root, SceneObject pack, SceneObject counter, CashStore store)
    {
        Glitter notes = root.AddGlitter("Flying cash", Place.Square(30), "money_cash", 56);
        notes.PerSecond = 45;
        notes.Seconds = 0.45f;
        notes.Speed = 110;
        // Runs from the pack to the counter in 0.8. Each pack has its own spline, and all of them
        // report to the same OnMoneyDone.
        LinearSpline spline = notes.Object.Add(new LinearSpline { points = [pack, counter], time = 0.8f });
        spline.onDone.Bind(store.OnMoneyDone);

        // It is rewound as it sets out, and again as it arrives.
        UISpotEffectOnCue sound = notes.Object.AddCue("banknotes", cue: "notes");
        spline.onReset.Bind(sound.PlayFoley);
        return notes;
    }
}
