namespace CorvaneVantorSDK;

public abstract class VantorInGameRewardViewBase : Component
{
    public abstract void Configure(VantorInGameRewardData reward);

    public abstract void Release();

    /// <summary>Is there, and shows the reward, only if there is one.</summary>
    public void ShowIfAny(VantorInGameRewardData? reward)
    {
        Object.Active = reward != null;
        if (reward != null)
            Configure(reward);
        else
            Release();
    }
}
