/*
 * Answers each developer command through Decline, which hands a fixed text to the callback and
 * does nothing more. No request is sent, no balance or item changes, and the amounts and ids
 * passed in are ignored.
 */
namespace Heist;

/// <summary>What the developer screens ask for. A client cannot give itself anything, so each is turned down.</summary>
public sealed partial class PlayerProfile
{
    /// <summary>
    /// Reaches the caller as the callback's only argument, so a caller sees a refusal as text and
    /// not as an exception.
    /// </summary>
    private const string NotSupportedInProduction = "Not supported in production";

    public void DevAwardLevel(Action<string>? callback = null) => Decline(callback);

    public void DevAwardCurrency(string method, long amount, Action<string>? callback = null) => Decline(callback);

    public void DevAwardCash(long amount, Action<string>? callback = null) => Decline(callback);

    public void DevAwardGold(long amount, Action<string>? callback = null) => Decline(callback);

    public void DevAwardXP(long amount, Action<string>? callback = null) => Decline(callback);

    public void DevAwardCustomers(int amount, Action<string>? callback = null) => Decline(callback);

    public void DevAwardGear(string productId, Action<string>? callback = null) => Decline(callback);

    /// <summary>
    /// The sequence is not enumerated, so a lazy one passed in does no work.
    /// </summary>
    public void DevAwardGear(IEnumerable<Constants.Commodity> commodities, Action<string>? callback = null) => Decline(callback);

    public void DevResetUser(Action<string>? callback = null) => Decline(callback);

    public void DevSkipTutorials(Action<string>? callback = null) => Decline(callback);

    public void DevGrantLootSafe(int id, Action<string>? callback = null) => Decline(callback);

    public void DevCompleteProgressionSafe(Action<string>? callback = null) => Decline(callback);

    public void DevAddToProgressionSafe(int progress, Action<string>? callback = null) => Decline(callback);

    public void DevVantorResetUID(Action<string>? callback = null) => Decline(callback);

    public void DevVantorClearGoal(Action<string>? callback = null) => Decline(callback);

    public void DevVantorCompleteGoal(Action<string>? callback = null) => Decline(callback);

    /// <summary>
    /// The callback runs before the method returns, unlike that of a command which waits for a
    /// server's reply. Callers must be ready for it at once. Without a callback the refusal goes
    /// unnoticed.
    /// </summary>
    private static void Decline(Action<string>? callback) => callback?.Invoke(NotSupportedInProduction);
}
