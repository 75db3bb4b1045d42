namespace Stage;

public static partial class World;
