using FE;

namespace Content.Screens;

/// <summary>Counts the sniper's rounds, and spaces their pictures so that a full clip fits the panel.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class AmmoRow : Component
{
    private const float Room = 132;
    private const float WidestPitch = 22;

    /// <summary>A field, for it is a value that remembers what it shows.</summary>
    public HUDTextInt Count;

    /// <summary>The dark outlines under the rounds.</summary>
    public Image[] Places { get; set; } = [];

    public Image[] Rounds { get; set; } = [];

    protected override void OnLateStep()
    {
        SniperPlayer? you = HudParts.Controller.Live()?.localSniper;
        if (you == null)
            return;

        Count.ChangeText(you.ammoCount, force: false);
        int clip = you.rifle.ammoClip;
        float pitch = MathF.Min(WidestPitch, Room / clip);
        for (int i = 0; i < Places.Length; i++)
        {
            Places[i].Enabled = i < clip - 1;
            Places[i].Element.AnchoredPosition = Rounds[i].Element.AnchoredPosition = new Vector2(i * pitch, -5);
        }
    }
}
