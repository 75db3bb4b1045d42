/*
 * Puts itself in place of the static web transport and sets up a stage with texts and a facade, so
 * that tests can read each request and decide its answer. A request is recorded in Sent and its
 * task waits in a queue until Answer completes the oldest one. The transport is shared by the
 * whole process, so a rig must be disposed of to put the former one back.
 */
using System.Text.Json.Nodes;
using CorvaneVantorSDK;

namespace Heist.Tests;

/// <summary>A facade whose requests go nowhere: the test reads them, and answers when and how it likes.</summary>
internal sealed class FacadeRig : IVantorWebFramework
{
    public const string Origin = "https://prizes.example";

    /// <summary>
    /// Field initialisers run before the constructor body, so this still catches the transport that
    /// was set before the rig took over.
    /// </summary>
    private readonly IVantorWebFramework? realTransport = VantorWeb.Framework;
    private readonly Queue<TaskCompletionSource<VantorWebResponse>> unanswered = [];

    public FacadeRig(string texts = "key,en,fr\nOK,Fine,Bien")
    {
        // This comes before the facade is added, so that nothing the facade sends can reach the
        // real transport.
        VantorWeb.Framework = this;
        Stage.Add("texts").Add(new L10n.TextBible { _translationCSV = texts });
        Facade = Stage
            .Add("facade")
            .Add(
                new VantorConnectInternal
                {
                    _gameName = "vault",
                    _campaignKeyTest = "secret",
                    _baseUrlTest = Origin,
                    _requestAdvertisingId = false,
                }
            );
        Stage.Step();
    }

    public TestStage Stage { get; } = new();
    public VantorConnectInternal Facade { get; }
    public List<VantorWebRequest> Sent { get; } = [];
    /// <summary>
    /// Parsed anew at each read; it throws if nothing has been sent yet.
    /// </summary>
    public JsonNode LastBody => JsonNode.Parse(Sent[^1].Data!)!;

    /// <summary>Lets a test write JSON with single quotes.</summary>
    public static JsonNode Json(string text) => JsonNode.Parse(text.Replace('\'', '"'))!;

    public static VantorCampaign Campaign() => new VantorCampaignInternal(Json("{'campaign_id':'c1','end_date':'2030-01-01 00:00:00'}"));

    public static VantorCampaignReward Reward(string json = "{'campaign_id':'c1'}") =>
        new VantorCampaignRewardInternal(Campaign(), Json(json));

    /// <summary>Answers the oldest open request.</summary>
    public void Answer(string body, int status = 200)
    {
        // Throws if no request is open. The step then gives the waiting code a frame to go on.
        unanswered.Dequeue().SetResult(new VantorWebResponse(status, "", body.Replace('\'', '"')));
        Stage.Step();
    }

    /// <summary>
    /// The data is raw JSON, so "null" and lists go in as they are and strings need their own
    /// quotes.
    /// </summary>
    public void AnswerOk(string data) => Answer($"{{'response_code':'I_OK','message':'OK','data':{data}}}");

    public Task<VantorWebResponse> SendWebRequest(VantorWebRequest request)
    {
        var answer = new TaskCompletionSource<VantorWebResponse>();
        Sent.Add(request);
        unanswered.Enqueue(answer);
        return answer.Task;
    }

    public void Dispose()
    {
        VantorWeb.Framework = realTransport;
        Stage.Dispose();
    }
}
