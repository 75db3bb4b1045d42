/*
 * Picks the one obstacle to show for a gadget's next step and the one button that goes with it.
 * Initialise looks at tokens first and, when there are enough, hands the step to OfferGoldFor,
 * which weighs cash and gold. Both end in Offer, which switches the messages and buttons. A tap
 * changes nothing here but is passed to the controller given to Initialise, so Initialise must
 * have run before a button is used.
 */
using FE;

namespace Heist;

/// <summary>Says what an unlock or upgrade lacks: tokens, cash for which gold can stand in, or that gold.</summary>
public sealed class GadgetUpgradeInstruction : InstructionPopup
{
    public SceneObject _upgradeHeading = null!;
    public SceneObject _unlockHeading = null!;
    public Image _tokenIcon = null!;
    public Image _tokenBackground = null!;
    public SceneObject _upgradeIcon = null!;
    public SceneObject _unlockIcon = null!;

    /// <summary>By rarity.</summary>
    public Sprite[] tokenBackgrounds = [];
    public SceneObject _insufficientTokensRoot = null!;
    public Label _tokensRequired = null!;
    public SceneObject _continueButton = null!;
    public Button _continueButtonControl = null!;
    public SceneObject _insufficientCashRoot = null!;
    public Label _insufficientCashBody = null!;
    public SceneObject _buyButton = null!;
    public Button _buyButtonControl = null!;
    public Label _priceLabel = null!;
    public SceneObject _insufficientGoldRoot = null!;
    public Label _goldRequiredStore = null!;
    public SceneObject _goldStoreButton = null!;
    public Button _goldStoreButtonControl = null!;

    private IGadgetUpgradeControl _controller = null!;
    private GadgetData _gadget = null!;

    /// <summary>False from the moment it is closed, while it is still on its way out.</summary>
    public bool isOpen => Object.Active && _animator.GetBool(_animParamShow);

    public void Initialise(GadgetData gadget, IGadgetUpgradeControl controller)
    {
        Initialise(controller.OnUpgradeInstructionsVisible);
        (_gadget, _controller) = (gadget, controller);

        InventoryItem? held = gadget.GetPlayerInventoryItem();
        // Holding an inventory item for the gadget selects the upgrade heading and icon; holding
        // none selects those for an unlock.
        _upgradeHeading.Active = _upgradeIcon.Active = held != null;
        _unlockHeading.Active = _unlockIcon.Active = held == null;
        // The rarity's number is the index, so the array needs a sprite for each rarity that a
        // gadget can have.
        _tokenBackground.Sprite = tokenBackgrounds[(int)gadget.rarity];
        _tokenIcon.ShowSprite(gadget.icon);

        // With 10 tokens required and 4 held, 6 are missing. A gadget without an inventory item
        // counts as 0 held. Gold is not offered for tokens, so cash is looked at only once this is
        // zero or less.
        int missing = gadget.GetRequiredTokensForNextlevel() - (held?.amount ?? 0);
        if (missing > 0)
        {
            TextHelper.FormatStoreText(_tokensRequired, "GADGET_TOKENS_REQUIRED_NUMBER", missing);
            Offer(_insufficientTokensRoot, _continueButtonControl);
        }
        else if (Constants.FindNextGadgetStep(gadget, held?.unlockSignal == InventoryItem.UNLOCKED) is { } step)
        {
            OfferGoldFor(step);
        }
    }

    public void OnClickPurchase()
    {
        // A tap that lands while the popup is on its way out must not place an order.
        if (isOpen)
            _controller.AttemptGoldPurchase(_gadget);
    }

    public void OnClickContinue() => _controller.DismissUpgradeOffer();

    public void OnClickStore() => _controller.EnterGoldStore();

    public void OnClickBackground() => _controller.DismissUpgradeOffer();

    private void OfferGoldFor(GadgetStep step)
    {
        PlayerProfile player = PlayerProfile.instance;

        // The server counts a bet's stake as cash: where only the stake is in the way, it would take that and no gold.
        int missing = step.Cash - player.cashExceptBookieEscrow;
        // A step of 500 with 300 in cash outside the stake leaves 200 to be covered by gold. With
        // 520 outside it, missing is -20, which the second branch below catches.
        int goldRequired = Constants.GameGlobals.GetGadgetOperationGoldCost(missing);
        // Tested first, so a player with too little gold is sent to the gold store before the
        // other cases are considered.
        if (player.gold < goldRequired)
        {
            TextHelper.FormatStoreText(_goldRequiredStore, "GADGET_GOLD_REQUIRED_NUMBER", goldRequired);
            Offer(_insufficientGoldRoot, _goldStoreButtonControl);
        }
        else if (missing <= 0 || !Constants.GameGlobals.CashStoreEnabled)
        {
            // Gold is not offered here, so the player can just read the message and continue.
            TextHelper.SetStoreText(_insufficientCashBody, "GADGET_INSTRUCTION_CASH_INSTRUCTION");
            Offer(_insufficientCashRoot, _continueButtonControl);
        }
        else
        {
            // The level is shown one higher than it is stored: a target level of 3 reads as 4.
            TextHelper.FormatStoreText(_insufficientCashBody, "GADGET_UPGRADE_GOLD_BODY_2", step.Target.level + 1);
            _priceLabel.Text = Constants.FormatCurrency(goldRequired);
            Offer(_insufficientCashRoot, _buyButtonControl);
        }
    }

    /// <summary>Shows one message and one button, and no other.</summary>
    private void Offer(SceneObject message, Button way)
    {
        // The message must be one of these three roots, or all of them are hidden.
        foreach (SceneObject root in (SceneObject[])[_insufficientTokensRoot, _insufficientCashRoot, _insufficientGoldRoot])
            root.Active = root == message;
        // Active and Interactable are set together, so a hidden button cannot be left able to take
        // a tap.
        _continueButton.Active = _continueButtonControl.Interactable = way == _continueButtonControl;
        _buyButton.Active = _buyButtonControl.Interactable = way == _buyButtonControl;
        _goldStoreButton.Active = _goldStoreButtonControl.Interactable = way == _goldStoreButtonControl;
    }
}
