using Microsoft.AspNetCore.Http.Features;
using Server.Engagement;

namespace Server.Host;

/// <summary>Carries plain HTTP requests to the engagement service.</summary>
internal sealed class WebRequests(EngagementService service)
{
    private const int LargestUnannouncedBody = 64 << 10;
    private const int PieceLength = 16 << 10;

    private static readonly TimeSpan PauseBeforeRefusal = TimeSpan.FromSeconds(5);

    // The service waits for the disk and for paintings on the threads that also carry the rooms' frames.
    private readonly SemaphoreSlim desks = new(2);

    public async Task Serve(HttpContext context)
    {
        bool hasBody = context.Features.GetRequiredFeature<IHttpRequestBodyDetectionFeature>().CanHaveBody;
        int length = hasBody ? (int)Math.Min(context.Request.ContentLength ?? LargestUnannouncedBody, WebCall.LargestBody) : 0;
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = length;
        string caller = Household.Of(Callers.AddressOf(context));
        WebAnswer answer = service.TurnAway(caller, length)
            ?? service.Ration(caller, await Answer(await Read(context.Request, caller), context.RequestAborted));

        // It is many times longer than the question, so whoever got it at once could fill the host's line with refusals alone.
        if (answer.Status == StatusCodes.Status429TooManyRequests)
        {
            await Task.Delay(PauseBeforeRefusal, context.RequestAborted);
            // Up to a megabyte of further questions may wait behind this one.
            context.Response.Headers.Connection = "close";
        }

        HttpResponse response = context.Response;
        response.StatusCode = answer.Status;
        response.ContentType = answer.ContentType;
        response.ContentLength = answer.Body.Length;
        foreach ((string name, string value) in WebAnswer.Headers)
            response.Headers[name] = value;
        // What is written at once is copied, and kept for as long as the caller does not read.
        for (int sent = 0; sent < answer.Body.Length; sent += PieceLength)
        {
            int piece = Math.Min(PieceLength, answer.Body.Length - sent);
            await response.Body.WriteAsync(answer.Body.AsMemory(sent, piece), context.RequestAborted);
        }
    }

    private static async Task<WebCall> Read(HttpRequest request, string caller)
    {
        using var reader = new StreamReader(request.Body);
        string body = await reader.ReadToEndAsync(request.HttpContext.RequestAborted);

        // What the caller says here goes into nothing but the addresses in his own answer.
        string root = $"{(request.Headers["X-Forwarded-Proto"] == "https" ? "https" : request.Scheme)}://{request.Host}";
        return new WebCall(root, request.Method, request.Path + request.QueryString, request.ContentType, body) { Caller = caller };
    }

    private async Task<WebAnswer> Answer(WebCall call, CancellationToken gone)
    {
        await desks.WaitAsync(gone);
        try
        {
            return service.Answer(call);
        }
        finally
        {
            desks.Release();
        }
    }
}
