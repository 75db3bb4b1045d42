using Microsoft.AspNetCore.Http.Features;
using Server.Engagement;

namespace Server.Host;

/// <summary>Carries plain HTTP requests to the engagement service.</summary>
internal static class WebRequests
{
    public static async Task Serve(EngagementService service, HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = WebCall.LargestBody;
        using var reader = new StreamReader(request.Body);
        string body = await reader.ReadToEndAsync(context.RequestAborted);

        // What the caller says here goes into nothing but the addresses in his own answer.
        string root = $"{(request.Headers["X-Forwarded-Proto"] == "https" ? "https" : request.Scheme)}://{request.Host}";
        var call = new WebCall(root, request.Method, request.Path + request.QueryString, request.ContentType, body)
        {
            Caller = $"{context.Connection.RemoteIpAddress}",
        };
        WebAnswer answer = service.Answer(call);
        (response.StatusCode, response.ContentType, response.ContentLength) = (answer.Status, answer.ContentType, answer.Body.Length);
        foreach (var (name, value) in WebAnswer.Headers)
            response.Headers[name] = value;
        await response.Body.WriteAsync(answer.Body, context.RequestAborted);
    }
}
