namespace Content.Pawns;

/// <summary>Finds the sounds of thieves and snipers. A pawn whose sound is missing stays silent.</summary>
internal static class PawnSounds
{
    public static FoleySound? Named(string sound) => Resources.TryLoad<FoleySound>(sound);

    public static FoleySound? Spoken(string sound, string voice) => Named($"{sound}-{voice}").Live() ?? Named(sound).Live();
}
