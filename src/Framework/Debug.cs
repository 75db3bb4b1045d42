namespace Vq8;

public static partial class Debug;
