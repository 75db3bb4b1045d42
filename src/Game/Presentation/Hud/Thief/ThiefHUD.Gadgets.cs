/*
 * Binds the gadget buttons to the local player's slots and runs the button that ends a disguise or
 * groundhog. ShowEject decides whether that button is visible and what it wears, and OnHitEject
 * answers the press.
 */
namespace FE;

// The gadget buttons, and the one that ends a disguise.
public sealed partial class ThiefHUD
{
    public Animator gadgetAnimator = null!;
    public GadgetBtn[] simpleGadgets = [];
    public SceneObject ejectButton = null!;
    public Image ejectDisguise = null!;
    public SceneObject theGadgets = null!;

    public void OnHitEject()
    {
        if (Round == null || Round.localThief == null)
            return;
        // Both exits are called without asking which one applies.
        Round.localThief.ExitDisguise();
        Round.localThief.ExitGroundhog();
    }

    private void WireGadgets(ThiefPlayer? player)
    {
        for (int i = 0; i < simpleGadgets.Length; i++)
        {
            // A slot is locked by the level of the profile, whether or not a gadget is in it;
            // without a live player the button gets null as its gadget.
            bool locked = !Constants.IsGadgetSlotOpen(isThief: true, i, PlayerProfile.instance.Level);
            simpleGadgets[i].SetUpButton(player.Live()?.GetGadget(i), locked, i, GameController.assets.gadgetSpriteBank);
        }
    }

    /// <summary>The button wears the picture of what it would end.</summary>
    private void ShowEject(ThiefPlayer player)
    {
        Thief thief = player.thief;
        // If both hold, the disguise decides the picture. The name test below avoids looking up a
        // sprite already shown.
        ejectButton.Active = thief.inDisguise || thief.inGroundhog;
        if (
            ejectButton.Active
            && player.GetGadget(thief.inDisguise ? thief.disguiseIndex : thief.groundhogIndex) is { } slot
            && ejectDisguise.Sprite.Live()?.Name != slot.constData.icon
        )
        {
            ejectDisguise.Sprite = GameController.assets.gadgetSpriteBank.FindSprite(slot.constData.icon);
        }
    }
}
