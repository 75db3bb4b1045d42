/*
 * Spells the methods of a request; VantorWebFramework sends the text unchanged.
 */
namespace CorvaneVantorSDK;

public static class VantorWebMethod
{
    public const string Get = "GET";
    public const string Post = "POST";
}
