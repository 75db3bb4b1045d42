namespace Content.Sounds;

/// <summary>One note as a player is asked for it.</summary>
/// <param name="Hertz">Drums ignore it.</param>
/// <param name="Seconds">How long it is held; it may ring longer.</param>
/// <param name="Force">From 0 to about 1.</param>
/// <param name="Chance">For all that differs from note to note.</param>
/// <param name="Clock">Its time in the music, for what moves on between notes.</param>
internal readonly record struct Stroke(double Hertz, double Seconds, double Force, Chance Chance, double Clock);
