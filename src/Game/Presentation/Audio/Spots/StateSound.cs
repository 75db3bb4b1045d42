namespace Heist;

/// <summary>The noise of a movement: plays on a figure in a round whenever it enters the state.</summary>
public sealed class StateSound : StateBehaviour
{
    public FoleyAsset? foley;

    public override void OnStateEnter(Animator animator, StateInfo state, int layer) =>
        GameController.instance.Live()?.audio.PlayFoleyOn(foley, animator.Object, SpotEffectPriority.Low.ToPlayback());
}
