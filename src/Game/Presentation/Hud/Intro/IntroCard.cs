/*
 * Fills the card that presents one player before a round. SetupAsThief and SetupAsSniper write the
 * gadget labels by their own rules and then call Present, which writes name and colour, shows the
 * card and sets Initialised. Without a mask icon or a sniper they return early and leave the card
 * untouched.
 */
namespace Heist;

/// <summary>Presents a thief or the sniper before the round.</summary>
public sealed class IntroCard : Component
{
    private const string UNKNOWN_RANK = "??";
    private const string UNKNOWN_GADGET = "?";

    public RawImage background = null!;
    public Image face = null!;
    public Label playerName = null!;
    public SceneObject[] gadgets = [];
    public Label[] gadgetName = [];
    public Label? rank;
    public Colour localColour = new(0.2f, 0.4f, 0.2f);
    public Colour remoteColour = new(0.2f, 0.1f, 0.2f);

    public bool Initialised { get; private set; }

    public Thief? TrackedThief { get; private set; }

    public void SetupAsThief(Thief thief, Sprite? faceSprite, bool localPlayer)
    {
        if (string.IsNullOrEmpty(thief.maskInfo?.icon))
            return;
        TrackedThief = thief;
        face.Sprite = faceSprite;
        for (int i = 0; i < Thief.kMaxGadgets; i++)
        {
            // A slot without a known gadget leaves its label's text as it was.
            if (GadgetNameOf(thief.gamePlayer!.persona, i) is { } name)
                gadgetName[i].Text = name;
        }
        Present(thief.gamePlayer!, localPlayer);
    }

    public void SetupAsSniper(GameController controller)
    {
        if (controller.sniper == null)
            return;
        // Only where the sniper is the local player are the gadgets named; others see question
        // marks.
        if (controller.localSniper != null)
            ListOwnGadgets(controller.localSniper.gadgetWheel.slots);
        else
            ListUnknownGadgets();
        Present(controller.sniper.gamePlayer!, controller.localSniper != null);
    }

    public void SetupRank(GamePlayer player) => rank.Live()?.Text = UNKNOWN_RANK;

    /// <summary>
    /// Null for an empty slot or an unknown gadget; IntroSniper hides an entry on that null.
    /// </summary>
    internal static string? GadgetNameOf(MatchPersona persona, int index) =>
        persona.gadgetInfo[index] is var gadget && !string.IsNullOrEmpty(gadget.id)
            ? Constants.FindGadget(gadget.id, gadget.level)?.name
            : null;

    private void Present(GamePlayer player, bool isLocal)
    {
        // Escaping comes last, so lower-casing cannot alter what it puts in.
        playerName.Text = Markup.Escape(PlayerProfile.GetFormattedNameAndTitle(player.persona.name, null, true).ToLowerInvariant());
        Object.Active = true;
        SetupRank(player);
        background.Colour = isLocal ? localColour : remoteColour;
        Initialised = true;
    }

    private void ListOwnGadgets(GadgetSlot?[] slots)
    {
        // Names close up over empty slots: A, nothing, B fills labels 0 and 1 and switches entry 2
        // off.
        int filled = 0;
        foreach (GadgetSlot slot in slots.OfType<GadgetSlot>())
            gadgetName[filled++].Text = slot.name;
        for (int i = filled; i < slots.Length; i++)
            gadgets[i].Active = false;
    }

    private void ListUnknownGadgets()
    {
        for (int i = 0; i < gadgets.Length; i++)
            (gadgets[i].Active, gadgetName[i].Text) = (true, UNKNOWN_GADGET);
    }
}
