namespace Heist;

public static partial class Constants;
