namespace FE;

public static class HUDParam
{
    /// <summary>The float parameter through which a bar's animator learns how full it is.</summary>
    public static readonly int scale = AnimName.Of("Scale");
}
