/*
 * Tries out a GadgetWheel of three slots without a thief: charges, cooldowns, surprises and the
 * packed form of an activation. Fill puts a gadget into a slot and Use activates it, giving null
 * when the wheel refuses. The class is itself the controller handed to wheel.Update, so what the
 * wheel asks for during an update comes back to the same wheel.
 */
namespace Heist.Tests;

public sealed class GadgetWheelTests : IDisposable, GadgetController
{
    private readonly TestRound round = new();
    private readonly GadgetWheel wheel = new(3);

    public void Dispose() => round.Dispose();

    void GadgetController.ActivateGadget(int index, GadgetActivationFlags flags) => Use(index, flags);

    void GadgetController.DeactivateGadget(int index) => wheel.DeactivateSlot(new GadgetActivationData { index = index }, 1);

    [Fact]
    public void AnActivationTravelsAsOneIntWithoutItsForce()
    {
        var data = new GadgetActivationData(2, true, GadgetActivationFlags.Additional, 0x5A, 0x1234);
        // The upper half is 0x1234 and the byte below it 0x5A; the lowest byte, C2, has index 2 in
        // its low bits. Read back, everything is equal but the flags, which come out as
        // NoEveryone.
        Assert.Equal(0x12345AC2, data.ToBits());
        Assert.Equal(data with { flags = GadgetActivationFlags.NoEveryone }, GadgetActivationData.FromBits(0x12345AC2));
    }

    [Fact]
    public void ATimeboxedGadgetEndsByItselfAndItsLastChargeStartsNoCooldown()
    {
        GadgetSlot slot = Fill(0, "t_bush", charges: 2);
        // Two charges, two passes: the first ends in the gadget's normal cooldown, the last in 0.
        // The second Use of each pass fails because the gadget is still active.
        foreach (float coolDown in (float[])[slot.constData.coolDown, 0])
        {
            Assert.NotNull(Use(0));
            Assert.Null(Use(0));
            wheel.Update(this, slot.duration + 100);
            Assert.Equal((false, coolDown), (slot.isActive, slot.coolDownTimer));
        }
        // With no charge left, even Force gives nothing.
        Assert.Null(Use(0, GadgetActivationFlags.Force));
    }

    [Fact]
    public void AmmunitionIsOnlyLoadedUntilItIsForcedEvenOnADisabledWheel()
    {
        GadgetSlot slot = Fill(0, "s_blast", charges: 3);
        // The first use loads and spends nothing, so 3 remain. Only the forced one fires and
        // brings the count to 2, though the wheel is disabled and refuses a plain use.
        Assert.Equal(3, Use(0)!.remainingCountToDisplay);
        wheel.disabled = true;
        wheel.Update(this, 0);
        Assert.Null(Use(0));
        Assert.Equal(2, Use(0, GadgetActivationFlags.Force)!.remainingCountToDisplay);
        Assert.Equal(1, slot.coolDownPCT);
    }

    [Theory]
    [InlineData(7, 7)]
    [InlineData(2, 4)]
    public void OfSharedCooldownsTheLongerWins(float left, float expected)
    {
        GadgetSlot used = Fill(0, "t_fizz", charges: -1);
        GadgetSlot sharing = Fill(1, "t_medkit", 1);
        GadgetSlot apart = Fill(2, "t_decoy", 1);
        used.constData.coolDown = 4;
        // Cooldowns are shared where the numbers have a bit in common: 3 and 1 do, 3 and 4 do not.
        // The sharing slot takes the used one's 4 if it has 2 left, but keeps its own 7. Charges
        // of -1 are displayed as 99.
        used.constData.sharedCooldown = 3;
        sharing.constData.sharedCooldown = 1;
        apart.constData.sharedCooldown = 4;
        sharing.coolDownTimer = left;

        Use(0);
        Assert.Equal((expected, 0, 99), (sharing.coolDownTimer, apart.coolDownTimer, used.remainingCountToDisplay));
    }

    [Fact]
    public void ASurpriseShowsOnePrizeUntilThatIsUsed()
    {
        GadgetSlot slot = Fill(0, "t_surprise", charges: 2);
        int picked = slot.SelectSurprise(-1);
        Assert.Equal(slot.surprises!.prizes[picked], slot.productID);
        // While a prize is held, another selection gives -1 and changes nothing. Deactivating puts
        // the surprise itself back into the slot.
        Assert.Equal(-1, slot.SelectSurprise(-1));
        slot.DeactivateSurprise();
        Assert.Equal("t_surprise", slot.productID);
    }

    private GadgetSlot Fill(int index, string gadget, int charges) =>
        wheel.slots[index] = new GadgetSlot(Constants.FindGadget(gadget, 0)!, charges);

    private GadgetSlot? Use(int index, GadgetActivationFlags flags = GadgetActivationFlags.None) =>
        wheel.ActivateSlot(new(index, true, flags, 0), 1);
}
