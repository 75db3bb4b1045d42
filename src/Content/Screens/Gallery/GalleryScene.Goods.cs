using FE;
using Heist;

namespace Content.Screens;

// What the offers and the mask book can do beyond what today's catalogue asks of them.
internal static partial class GalleryScene
{
    private static void Goods(SceneObject page)
    {
        RaisedMoney(Section(page, "RAISED MONEY", 0, 0, 340));
        Bookmarks(Section(page, "BOOKMARKS", 1, 0, 340));
    }

    private static void RaisedMoney(SceneObject section)
    {
        (SceneObject Row, Label Amount, SceneObject Strike, Label Raised) AddAmount(string currency, float top, Colour colour)
        {
            SceneObject row = section.AddRow(currency, Place.Row(top, 40, 20), 10);
            row.AddIcon($"money_{currency}", Place.Square(36));
            Label amount = row.AddNumber("Amount", default, Theme.Subtitle.In(colour));
            SceneObject strike = amount.Object.AddShape("Strike", Place.Row(14, 3), Shape.Plain, Theme.Red).Object;
            return (row, amount, strike, row.AddNumber("Raised", default, Theme.Subtitle.In(colour)));
        }

        SalesPopupGoldAndCash money = section.Add(
            new SalesPopupGoldAndCash { _currencyUpsell = section.AddLabel("", Place.Row(56, 26, 20), Theme.Body) }
        );
        (money.goldObject, money.goldAmount, money.goldStrikeObject, money.goldBonusAmount) = AddAmount("gold", 92, Theme.Gold);
        (money.cashObject, money.cashAmount, money.cashStrikeObject, money.cashBonusAmount) = AddAmount("cash", 136, Theme.Cash);
        money.percentBonusBadge = section.AddIcon("flash", Place.Top(0, 182, 84, 84), Theme.Red).Object;
        money.percentBonusAmount = money.percentBonusBadge.AddNumber("Percent", Place.All, Theme.OnScene.Sized(18));
        money.starburstTextBadge = section.AddIcon("flash", Place.Top(0, 182, 84, 84), Theme.Violet).Object;
        money.starburstTextBadge.AddLabel("Bonus", Place.All, Theme.OnScene.Sized(15));

        void Show(float multiplier) =>
            money.ConfigureCurrencyBonus(
                new()
                {
                    [Constants.Currencies.GoldSKUs[0]] = new() { quantity = 1 },
                    [Constants.Currencies.CashSKUs[0]] = new() { quantity = 1 },
                },
                multiplier
            );

        section.AddButton("As it is", Place.Bottom(-92, 18, 172, 48), Face.Plain).OnClick(() => Show(1));
        section.AddButton("Half again", Place.Bottom(92, 18, 172, 48), Face.Plain).OnClick(() => Show(1.5f));
        OnceLoaded(section, () => Show(1));
    }

    private static void Bookmarks(SceneObject section)
    {
        Label said = section.AddLabel("A click on one names its page.", Place.BottomRow(28, 26, 20), Theme.Body);
        for (int index = 0; index < 3; index++)
        {
            SceneObject row = section.AddNode($"Bookmark {index}", Place.Row(52 + index * 62, 52, 20));
            row.AddShape("Ground", Place.All, Shapes.Row).Catching();
            Image ribbon = row.AddIcon("flag", Place.Left(10, 0, 36, 36));
            Label title = row.AddLabel("", Place.Left(56, 0, 280, 26), Theme.Name.Left);
            MaskCollectionBookmark bookmark = row.Add<MaskCollectionBookmark>();
            int page = index;
            OnceLoaded(row, () =>
            {
                Constants.MaskCollection collection = Constants.MaskCollections[page];
                (title.Text, ribbon.Colour) = (collection.description, collection.collectionBackgroundColour);
                bookmark.Configure(collection, chosen => said.Text = $"Page {Constants.MaskCollections.IndexOf(chosen.Collection!) + 1}");
            });
        }
    }
}
