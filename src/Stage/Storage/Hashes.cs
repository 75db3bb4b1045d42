using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Stage;

/// <summary>Hashes that are the same in every run and on every machine. They name things; they protect nothing.</summary>
public static class Hashes
{
    /// <summary>FNV-1a over the UTF-16 units. The result can be negative: take it as <c>uint</c> before a modulo.</summary>
    public static int Stable(ReadOnlySpan<char> text)
    {
        uint hash = 2166136261;
        foreach (char unit in text)
            hash = (hash ^ unit) * 16777619;
        return (int)hash;
    }

    /// <summary>32 lower-case hexadecimal digits.</summary>
    public static string Md5(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>Characters outside ASCII count as question marks.</summary>
    public static string Md5OfAscii(string text) => Md5(Encoding.ASCII.GetBytes(text));

    public static string Md5OfUtf8(string text) => Md5(Encoding.UTF8.GetBytes(text));

    /// <summary>Another one whenever the code of this module, or of Stage, has changed. An unchanged build keeps it.</summary>
    public static string OfCode(Module module) => Md5OfAscii($"{typeof(Hashes).Module.ModuleVersionId} {module.ModuleVersionId}");
}
