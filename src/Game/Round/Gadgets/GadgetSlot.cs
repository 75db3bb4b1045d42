namespace Heist;

/// <summary>One gadget that a player carries, with its charges, its running effect and its cooldown.</summary>
public sealed class GadgetSlot
{
    private const int ACTIVE = 1;
    private const int ONE_USE = 2;
    private const int SHOWN_FOR_UNLIMITED = 99;

    /// <summary>For a surprise, the box until a prize is picked, and then the prize.</summary>
    public GadgetData constData;
    public readonly SurpriseGadgetData? surprises;
    public readonly int surpriseProbabilityTotal;

    /// <summary>What the active gadget has spawned or wears.</summary>
    public SceneObject? cookie;

    /// <summary>Bit 0 says active; the bits above count the uses.</summary>
    public int state;

    /// <summary>Negative for unlimited.</summary>
    public int count;
    public float timer;
    public float duration;
    public float coolDown;
    public float coolDownTimer;
    public bool disabled;
    public readonly InventoryItem? invItem;

    public GadgetSlot(GadgetData data, int amount)
    {
        count = amount;
        constData = data;
        surprises = data as SurpriseGadgetData;
        surpriseProbabilityTotal = surprises?.probabilities.Sum() ?? 0;
        coolDown = data.coolDown;
        duration = data.duration;
    }

    public GadgetSlot(InventoryItem item, int amount)
        : this((GadgetData)item.commodity, amount) => invItem = item;

    public string productID => constData.productID;

    public string name => constData.name;

    public string description => constData.description;

    public GadgetType type => constData.type;

    public string? tag => constData.tag;

    public GadgetMode mode => constData.mode;

    public string? assetName => constData.assetName;

    public SceneObject? asset => constData.asset;

    public float prepTime => 0;

    public bool isSurprise => surprises != null;

    public bool isActive => (state & ACTIVE) != 0;

    public bool anyRemaining => uses < count || count < 0;

    /// <summary>Cooldowns are not part of it: the buttons watch those.</summary>
    public bool canActivate => !isActive && anyRemaining && !disabled;

    public int remainingCountToDisplay => count < 0 ? SHOWN_FOR_UNLIMITED : count - uses;

    public int numRemaining => Math.Clamp(count - uses - (timer > 0 ? 1 : 0), 0, Math.Max(count, 0));

    public float coolDownPCT => Math.Max(invItem?.coolDownRemainingPCT ?? 0, coolDown > 0 ? coolDownTimer / coolDown : 0);

    private int uses => state / ONE_USE;

    public void WarmUp() => constData.WarmUp();

    public void WarmDown() => constData.WarmDown();

    /// <summary>A deferred gadget only answers yes, until it is forced. Force overrides <see cref="disabled"/> and nothing else.</summary>
    public bool Activate(GadgetActivationFlags flags, float coolDownMult, GadgetWheel wheel)
    {
        bool forced = flags.HasFlag(GadgetActivationFlags.Force);
        if (isActive || !anyRemaining || (disabled && !forced))
            return false;
        if (mode.HasFlag(GadgetMode.Deferred) && !forced)
            return true;

        timer = 0;
        state |= ACTIVE;
        if (mode.HasFlag(GadgetMode.Transient))
            Consume(coolDownMult, wheel);
        return true;
    }

    public void Deactivate(float coolDownMult, GadgetWheel wheel) => Consume(coolDownMult, wheel);

    /// <summary>Counts one use. The last charge starts no cooldown of its own.</summary>
    public void Consume(float coolDownMult, GadgetWheel wheel)
    {
        state = state + ONE_USE & ~ACTIVE;
        timer = 0;
        if (anyRemaining)
        {
            coolDown = constData.coolDown;
            coolDownTimer = coolDown * coolDownMult;
        }

        float shared = coolDown * coolDownMult;
        foreach (GadgetSlot? other in wheel.slots)
        {
            if (
                other != null
                && other != this
                && (other.constData.sharedCooldown & constData.sharedCooldown) != 0
                && other.coolDownTimer <= shared
            )
            {
                (other.coolDown, other.coolDownTimer) = (coolDown, shared);
            }
        }
    }

    /// <summary>Turns the box into the prize of that index, or for a negative index into one drawn by weight. -1 when it cannot.</summary>
    public int SelectSurprise(int index)
    {
        if (surprises == null || (index < 0 && constData != surprises))
            return -1;
        if (index < 0)
            index = DrawPrize(surprises);
        if ((uint)index >= surprises.prizes.Count || Constants.FindGadget(surprises.prizes[index], 0) is not { } prize)
            return -1;

        constData = prize;
        duration = prize.duration;
        coolDown = prize.coolDown;
        return index;
    }

    public void DeactivateSurprise() => constData = surprises ?? constData;

    public void Disable() => (count, duration) = (0, 0);

    private int DrawPrize(SurpriseGadgetData box)
    {
        int drawn = Dice.Range(0, surpriseProbabilityTotal);
        for (int i = 0, sum = 0; i < Math.Min(box.prizes.Count, box.probabilities.Count); i++)
        {
            if ((sum += box.probabilities[i]) >= drawn)
                return i;
        }
        return box.prizes.Count - 1;
    }
}
