namespace Heist;

/// <summary>The rocket that makes the sniper's aim reel.</summary>
public sealed class RPGStun : RPG
{
    protected override void OnExploded() => gameController.sniper.Live()?.Stunned(duration);
}
