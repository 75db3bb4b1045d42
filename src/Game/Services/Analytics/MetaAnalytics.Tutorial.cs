/*
 * Reports the tutorial gates that a player meets and clears, and the interface elements used on
 * the way. InitialiseTutorial, called from OnCreate, fills the table that gives each gate its
 * place, and DescribeGate puts that place beside the gate's name in the start and end events.
 * Progress is read from the bits of TutorialManager.clearedTutorialGates whenever it is asked for,
 * so nothing is kept here that could go stale.
 */
namespace Heist;

// The way through the tutorial.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// Filled in OnCreate and not emptied at shutdown.
    /// </summary>
    private static readonly Dictionary<TutorialGate, int> gateOrdering = [];

    /// <summary>The order in which players meet the gates, which is not that of their numbers.</summary>
    public static IReadOnlyDictionary<TutorialGate, int> GateOrdering => gateOrdering;

    /// <summary>
    /// A gate that is not in the table gives 0, the same as Skip, and so does every gate before the
    /// table is filled.
    /// </summary>
    public static int GetTutorialGateOrder(TutorialGate gate) => gateOrdering.GetValueOrDefault(gate);

    /// <summary>A JSON array of the cleared gates' names.</summary>
    public static string CollectTutorialProgress()
    {
        // Bit n stands for gate n, and the shift binds tighter than the and. A value of 6 has bits
        // 1 and 2 set and yields gates 1 and 2. Bits 0 and 31 are not looked at.
        IEnumerable<int> cleared = Enumerable.Range(1, 30).Where(gate => (TutorialManager.clearedTutorialGates & 1 << gate) != 0);
        // The names come in the order of the gates' numbers, not in that of GateOrdering.
        return JsonText(json => json.ArrayValue(cleared.Select(gate => NameOf((TutorialGate)gate))));
    }

    public static void OnTutorialGateEncountered(TutorialGate gate)
    {
        // None is no real gate, so neither this nor the cleared event is sent for it.
        if (gate != TutorialGate.None)
            SendEvent("tutorialStart", DescribeGate(gate));
    }

    public static void OnTutorialGateCleared(TutorialGate gate, float elapsedSeconds)
    {
        if (gate != TutorialGate.None)
            SendEvent("tutorialEnd", DescribeGate(gate).With("duration", ConvertTimeToMilliseconds(elapsedSeconds)));
    }

    public static void OnTutorialUseUI(string elementName) =>
        SendEvent("tutorialEvent", Here().With("UIName", elementName).With(AddTutorialProgress));

    private static void InitialiseTutorial() => InitialiseTutorialGates();

    private static void InitialiseTutorialGates()
    {
        // Set by index and not with Add, because every component created runs this again and Add
        // would throw on a key already there.
        gateOrdering[TutorialGate.Skip] = 0;
        gateOrdering[TutorialGate.UNUSED_1] = 100;
        gateOrdering[TutorialGate.FirstSniperMatchComplete] = 200;
        gateOrdering[TutorialGate.ThiefPrimedAndReadyToMove] = 300;
        gateOrdering[TutorialGate.FirstThiefMatchComplete] = 400;
        gateOrdering[TutorialGate.UpgradeTutorialComplete] = 500;
        gateOrdering[TutorialGate.StoreTutorialComplete] = 600;
        gateOrdering[TutorialGate.ProgressionComplete] = 700;
        gateOrdering[TutorialGate.SeasonTutorialComplete] = 800;
        gateOrdering[TutorialGate.ExhaustedTutorialComplete] = 900;
        gateOrdering[TutorialGate.BlackmarketTutorialComplete] = 1000;
        gateOrdering[TutorialGate.MasksTutorialComplete] = 1100;
        gateOrdering[TutorialGate.CartelTutorialComplete] = 1200;
        gateOrdering[TutorialGate.TapLootSafeComplete] = 1300;
        gateOrdering[TutorialGate.RookieModeComplete] = 1400;
        // The largest int keeps completion last, whatever gates are put in after 1400.
        gateOrdering[TutorialGate.TutorialCompleted] = int.MaxValue;
    }

    /// <summary>Two gates have a second name, and which one the enumeration prints is not settled.</summary>
    private static string NameOf(TutorialGate gate) =>
        gate switch
        {
            TutorialGate.TutorialCompleted => nameof(TutorialGate.TutorialCompleted),
            TutorialGate.UNUSED_1 => nameof(TutorialGate.UNUSED_1),
            _ => gate.ToString(),
        };

    private static void AddTutorialProgress(AnalyticsPayload payload) => payload.Add("tutorialProgress", CollectTutorialProgress());

    private static AnalyticsPayload DescribeGate(TutorialGate gate) =>
        Fields("tutorialGate", NameOf(gate)).With("tutorialOrder", GetTutorialGateOrder(gate));
}
