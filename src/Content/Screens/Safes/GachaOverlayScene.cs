/*
 * Builds the overlay for a safe's opening and registers the pictures for money prizes. Build makes
 * the prize cards in advance in a pool, and gives that pool and the fan's table to GachaResults,
 * while GachaOverlay gets the fader, the title, the results and the way back. A press during the
 * show and a click on the collect button go to different handlers of the overlay.
 */
using FE;

namespace Content.Screens;

/// <summary>What lies over the opening safe: its name on a ribbon, the prizes in a fan of cards, and the way back.</summary>
internal static class GachaOverlayScene
{
    private const int PoolSize = 24;
    private const int AbovePopups = SortingOrders.Popups + 5;

    private static readonly TextTable Text = new("eor_text");

    [Scene(Director.GachaPresentationScene), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Safe show", AbovePopups);
        GachaOverlay overlay = root.Add(
            new GachaOverlay { _raycaster = canvas.Get<Canvas>(), _fader = canvas.AddNode("Fader", Place.All).Add<Group>() }
        );
        canvas.AddShade();
        Group shade = canvas.Find("Shade")!.Get<Group>()!;
        shade.Alpha = 0;
        // The shade is the fader's opposite: at a fader alpha of 0.25 it stands at 0.75. The fader
        // has no picture of its own, so its group serves as a plain value to follow.
        canvas.Every(() => shade.Alpha = 1 - overlay._fader.Alpha);
        canvas.AddTapAnywhere("Hurry").OnClick(overlay.OnPress);

        SceneObject panel = canvas.AddNode("Prizes", Place.All).Hidden();
        SceneObject pool = canvas.AddNode("Prize pool", default);
        overlay._title = panel
            .AddNode("Banner", Place.Top(0, 22, 460, 62))
            .AddRibbon(Words.For("Kind of safe"), Place.Sized(460, 62), Face.Buy);
        // The table has no size, as CardFan places the cards around its middle.
        SceneObject table = panel.AddNode("Cards", Place.Middle(0, 108, 0, 0)).Add<CardFan>().Object;
        Sparks sparks = panel.AddSparks("quality_gold", 28);
        // The cards share one set of sparks, and each of them bursts it from its own body.
        for (int i = 0; i < PoolSize; i++)
            PrizeCard.AddTo(pool, sparks);
        overlay.gachaResults = panel.Add(
            new GachaResults
            {
                _gachaPrizePool = pool,
                _table = table,
                _prizeMinTimeOffset = 0.22f,
                _prizeMaxTimeOffset = 0.36f,
            }
        );
        // The clip takes its name from the results component, so that component has to exist
        // before the machine is built.
        panel.Add(new Animator { Machine = PanelMachine(overlay.gachaResults._animShow) });

        // Starts hidden; activating it brings in the button through the panel below.
        SceneObject end = overlay.endLootSafePresentation = canvas.AddNode("Way back", Place.All).Hidden();
        end.AddButton(Text["COLLECT"], Grid.MainAction, Face.Go, isMain: true).OnClick(overlay.OnClickEndLootSafePresentation);
        end.AddCueSounds(("done_bronze", "coins"), ("done_silver", "purchase"), ("done_gold", "claim"));
        end.AddMotion(new Panel { ShowsWhenActivated = true });
    }

    /// <summary>Money's cards show the things of the same name, whatever the amount.</summary>
    [Recipes]
    private static void RegisterMoney()
    {
        foreach (string money in (string[])["gold", "cash"])
        {
            // For gold, both "gacha_gold" and "gacha_icon_gold_1" give the single piece, while
            // "gacha_icon_gold_2" gives the pile. The sprite is loaded inside the callback and not
            // during registration.
            foreach (string name in (string[])[$"gacha_{money}", $"gacha_icon_{money}_1"])
                Resources.Register(name, () => Resources.Load<Sprite>(Things.SpriteOf(money))!);
            Resources.Register($"gacha_icon_{money}_2", () => Resources.Load<Sprite>(Things.SpriteOf($"{money}_pile"))!);
        }
    }

    private static StateMachine PanelMachine(string showClip)
    {
        StateMachine machine = new StateMachine("Prizes").Triggers("show", "hide");
        // At scale 0 the ribbon is out of sight while the panel waits. There is no closing clip,
        // so "hide" leads straight back to this state.
        MachineState hidden = machine.Base.Add("hidden", new PropertyClip("hidden", 1).Hold("Banner", Property.Scale, 0));
        MachineState shown = machine.Base.Add(
            showClip,
            new PropertyClip(showClip, 0.3f).Move("Banner", Property.Scale, new Vector2(0, 1), 1, Ease.OutBack)
        );
        hidden.To(shown).When("show");
        shown.To(hidden).When("hide");
        return machine;
    }
}
