using FE;

namespace Content.Screens;

/// <summary>Brings the hub's figures in and out with its panels, and clears the screen while a safe is opened.</summary>
internal sealed class HubStage : Component
{
    /// <summary>Too small to be seen. The figures stay awake, or they would forget what they were told to play.</summary>
    private const float Away = 0.001f;

    public Animator Animator { get; set; } = null!;

    public Entrance Entrance { get; set; } = null!;

    public Group Interface { get; set; } = null!;

    public SceneObject[] Stands { get; set; } = [];

    /// <summary>Greets the player at his first visit.</summary>
    public Animator Host { get; set; } = null!;

    public void OnShown()
    {
        if (Animator.GetBool(EnterVault._animIdFirstTime))
            Host.SetTrigger(HubFigures.Greeting);
    }

    protected override void OnLateStep()
    {
        bool isOpeningSafe = Animator.GetBool(EnterVault._animIdShowLootSafe);
        Interface.Alpha = Maths.Clamp01(Interface.Alpha + (isOpeningSafe ? -1 : 1) * Clock.Delta / Theme.Normal);
        Interface.AcceptsInput = !isOpeningSafe;
        float presence = Director.instance.Live()?.IsAtGacha == true ? 0 : Maths.Clamp01(Entrance.Progress);
        foreach (SceneObject stand in Stands)
            stand.LocalScale = new Vector3(MathF.Max(Away, Ease.OutBack.At(presence)));
    }
}
