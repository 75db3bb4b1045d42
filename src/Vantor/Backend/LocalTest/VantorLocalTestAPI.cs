/*
 * Plays a backend in memory: a request waits for a set time and is then given an outcome. Simulate
 * supplies the default success message and passes on to SimulateRequest, which does the optional
 * logging and leaves the decision to WaitForResponse. There the busy check comes first, then the
 * delay, then the requirements in their order, then the dice for a network error, and IOk is what
 * remains. Single requests share _ongoingSingleRequestCount, so a second one that arrives during
 * the delay of the first is answered with EBusyTryAgain at once.
 */
using System.Text.RegularExpressions;

namespace CorvaneVantorSDK;

/// <summary>The backend imitated in memory, so that the screens can be tried without one. Here is the road that every request takes.</summary>
public sealed partial class VantorLocalTestAPI : IVantorAPI
{
    public const float DefaultDelaySeconds = 0.125f;
    public const float DefaultNetworkErrorProbability = 0;
    public const string DefaultSuccessMessage = VantorConnectInternal.ReturnValues.SuccessStatus;

    private const string Tag = nameof(VantorLocalTestAPI);

    /// <summary>
    /// Governs the request and response lines; the warnings and errors of refused or failed
    /// requests are logged whatever is set here.
    /// </summary>
    public VantorLocalTestAPILogFlags LogFlags;
    /// <summary>
    /// Read again on every pass of the delay loop, so a change also reaches requests that are
    /// already waiting. Zero or less means no wait.
    /// </summary>
    public float DelaySeconds = DefaultDelaySeconds;
    public float NetworkErrorProbability = DefaultNetworkErrorProbability;

    private int _ongoingSingleRequestCount;

    public bool SingleRequestOngoing => _ongoingSingleRequestCount > 0;

    /// <summary>No filter, or an empty one, lets everything through.</summary>
    private static bool DoesFilterAllowItem<T>(IEnumerable<T>? filter, T item, IEqualityComparer<T> equalityComparer)
    {
        ArgumentNullException.ThrowIfNull(equalityComparer);
        // A filter with content is enumerated by Any and again by Contains, so a lazy sequence is
        // started twice.
        return filter?.Any() != true || filter.Contains(item, equalityComparer);
    }

    private static string CreateStringParameterLogContent(string? text) => text == null ? "<null>" : $"\"{text}\"";

    private static string CreateStringArrayParameterLogContent(IEnumerable<string?>? texts) =>
        texts == null ? "<null>" : $"[{string.Join(", ", texts.Select(CreateStringParameterLogContent))}]";

    private static string Describe(string operation, string? userId, string further = "") =>
        $"{operation}(userId={CreateStringParameterLogContent(userId)}{further})";

    private static string And(string name, string? text) => $", {name}={CreateStringParameterLogContent(text)}";

    private static string AndAll(string name, IEnumerable<string?>? texts) => $", {name}={CreateStringArrayParameterLogContent(texts)}";

    /// <summary>
    /// The check is created before the delay but runs after it. An ID of blanks passes, since just
    /// null and empty are refused.
    /// </summary>
    private static Requirement HasUserId(string? userId) =>
        new(() => !string.IsNullOrEmpty(userId), VantorConnectResponseCode.EInvalidUserId, "Invalid user ID");

    /// <summary>
    /// For null or empty, each call makes a different ID of 32 hexadecimal digits without hyphens.
    /// </summary>
    private static string EnsureUserId(string? userId) => string.IsNullOrEmpty(userId) ? Guid.NewGuid().ToString("N") : userId;

    /// <summary>
    /// Stops at the first requirement that is not met, so their order decides which code the caller
    /// sees. Null means that nothing stands in the way; a missing list or a missing check counts as
    /// met.
    /// </summary>
    private static VantorLocalTestAPIResponse? CheckRequestRequirements(IEnumerable<Requirement>? requirements)
    {
        foreach (Requirement requirement in requirements ?? [])
        {
            if (requirement.CheckRequirement?.Invoke() != false)
                continue;
            // A code that merely informs, such as INoCampaigns, ends the request as well, but
            // leaves no error in the log.
            if (requirement.RequirementNotMetResponseCode.IsErrorResponseCode())
                LogResponseCodeError(requirement.RequirementNotMetResponseCode, requirement.RequirementNotMetMessage);
            return new(requirement.RequirementNotMetResponseCode, requirement.RequirementNotMetMessage);
        }
        return null;
    }

    private static VantorLocalTestAPIResponse SignalBusy(string description)
    {
        string message = $"Cannot perform {description}. Another request in progress. Try again later.";
        Log.Warning($"{Tag}: {Masked(message)}");
        return new(VantorConnectResponseCode.EBusyTryAgain, message);
    }

    private static VantorLocalTestAPIResponse SignalSimulatedNetworkError(string description)
    {
        string message = $"{description} failed due to a simulated network error.";
        Log.Error($"{Tag}: {Masked(message)}");
        return new(VantorConnectResponseCode.ENetworkError, message);
    }

    private static void LogRequest(string description) =>
        LogUtils.Log("#00FFFF", $"{Tag} Request", $"Simulating request: {Masked(description)}");

    private static void LogResponse(VantorLocalTestAPIResponse response) =>
        LogUtils.Log("#FFFF00", $"{Tag} Response", Masked(response.ToString()));

    private static void LogResponseCodeError(VantorConnectResponseCode code, string message) => Log.Error($"{Tag} - {code}: {message}");

    private static string Masked(string line) => EmailAddress().Replace(line, LogUtils.MASK);

    /// <summary>
    /// The match is greedy and runs to the last quote followed by a closing parenthesis, so the
    /// address must be the final argument of the description. A null address is written as
    /// &lt;null&gt; without quotes and does not match.
    /// </summary>
    [GeneratedRegex("""(?<=emailAddress=").*(?="\))""", RegexOptions.Singleline)]
    private static partial Regex EmailAddress();

    private Task<VantorLocalTestAPIResponse> Simulate(
        string description,
        VantorAPIRequestType requestType,
        params Requirement[] requirements
    ) => SimulateRequest(description, DefaultSuccessMessage, requirements, requestType);

    private async Task<VantorLocalTestAPIResponse> SimulateRequest(
        string requestDescription,
        string requestSuccessMessage,
        IEnumerable<Requirement>? requirements,
        VantorAPIRequestType requestType
    )
    {
        if (LogFlags.HasFlag(VantorLocalTestAPILogFlags.Requests))
            LogRequest(requestDescription);
        VantorLocalTestAPIResponse response = await WaitForResponse(requestDescription, requestSuccessMessage, requirements, requestType);
        if (LogFlags.HasFlag(VantorLocalTestAPILogFlags.Responses))
            LogResponse(response);
        return response;
    }

    private async Task<VantorLocalTestAPIResponse> WaitForResponse(
        string description,
        string successMessage,
        IEnumerable<Requirement>? requirements,
        VantorAPIRequestType requestType
    )
    {
        bool single = requestType == VantorAPIRequestType.Single;
        // No await lies between this check and the count going up in RequestScope, so two callers
        // on one thread cannot both get through.
        if (single && SingleRequestOngoing)
            return SignalBusy(description);
        // The scope covers the delay alone: the count has dropped again before the requirements
        // are checked. A concurrent request takes no scope, and using accepts the null.
        using (single ? new RequestScope(this) : null)
            await DoWaitDelay();
        return CheckRequestRequirements(requirements)
            ?? SimulateNetworkError(description)
            ?? new(VantorConnectResponseCode.IOk, successMessage);
    }

    /// <summary>
    /// Adds up frame times until the delay is reached. With 0.125 seconds and frames of 0.05, the
    /// sum goes 0.05, 0.10, 0.15 and the loop ends after three passes.
    /// </summary>
    private async Task DoWaitDelay()
    {
        for (float waited = 0; waited < DelaySeconds; )
        {
            waited += Clock.UnscaledDelta;
            await Task.Yield();
        }
    }

    /// <summary>
    /// A probability of 0 skips the roll altogether, so the default settings never bring about a
    /// network error.
    /// </summary>
    private VantorLocalTestAPIResponse? SimulateNetworkError(string description) =>
        NetworkErrorProbability > 0 && Dice.Value <= NetworkErrorProbability ? SignalSimulatedNetworkError(description) : null;

    /// <summary>What must hold when the delay is over, and the answer if it does not.</summary>
    private readonly struct Requirement(
        Func<bool>? checkRequirement,
        VantorConnectResponseCode requirementNotMetResponseCode,
        string requirementNotMetMessage
    )
    {
        /// <summary>
        /// Null in a default value of the struct, which therefore counts as met.
        /// </summary>
        public readonly Func<bool>? CheckRequirement = checkRequirement;
        public readonly VantorConnectResponseCode RequirementNotMetResponseCode = requirementNotMetResponseCode;
        public readonly string RequirementNotMetMessage = requirementNotMetMessage
            ?? throw new ArgumentNullException(nameof(requirementNotMetMessage));
    }

    /// <summary>Counts one single request for as long as its delay runs.</summary>
    private sealed class RequestScope : IDisposable
    {
        private readonly VantorLocalTestAPI _localTestApi;

        public RequestScope(VantorLocalTestAPI localTestApi)
        {
            ArgumentNullException.ThrowIfNull(localTestApi);
            _localTestApi = localTestApi;
            _localTestApi._ongoingSingleRequestCount++;
        }

        public void Dispose() => _localTestApi._ongoingSingleRequestCount--;
    }
}
