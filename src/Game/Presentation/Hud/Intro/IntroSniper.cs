/*
 * Fills the card about one thief: SetupThief writes face, name, gadgets and rank, and UpdateThief
 * later refreshes the gadgets alone.
 */
namespace Heist;

/// <summary>What the sniper is told of one thief before the round.</summary>
public sealed class IntroSniper : Component
{
    public Image face = null!;
    public Label thiefName = null!;
    public SceneObject[] gadgets = [];
    public Label[] gadgetName = [];
    public Label? rank;

    public void SetupThief(Thief thief)
    {
        MatchPersona persona = thief.gamePlayer!.persona;
        face.Sprite = Resources.LoadOrStandIn<Sprite>(thief.maskInfo?.icon);
        thiefName.Text = Markup.Escape(persona.name.ToLowerInvariant());
        Object.Active = true;

        // In a networked room the gadgets come from the persona, otherwise from the thief's own
        // wheel.
        bool networked = RealtimeNetwork.InRoom && !RealtimeNetwork.OfflineMode;
        for (int i = 0; i < gadgets.Length; i++)
            ShowGadget(i, networked ? IntroCard.GadgetNameOf(persona, i) : thief.gadgetWheel.slots[i]?.name);
        // Offline, or with a negative customer count, the index is -1 and the label reads "RANK
        // ?".
        int rankIndex = networked && persona.customers >= 0 ? Constants.ComputePlayerRankIndex(persona.customers) : -1;
        rank.Live()?.Text = rankIndex < 0 ? "RANK ?" : $"RANK {rankIndex}";
    }

    public void UpdateThief(Thief thief)
    {
        // Without a wheel the entries keep what SetupThief showed.
        if (thief.isLocalPlayer || thief.gadgetWheel == null)
            return;
        for (int i = 0; i < gadgets.Length; i++)
            ShowGadget(i, thief.gadgetWheel.slots[i]?.name);
    }

    private void ShowGadget(int index, string? name)
    {
        // A null name hides the entry and leaves its old text.
        gadgets[index].Active = name != null;
        if (name != null)
            gadgetName[index].Text = name;
    }
}
