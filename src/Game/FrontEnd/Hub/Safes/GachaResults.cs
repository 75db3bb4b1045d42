/*
 * Moves cards between a pool and the table and shows them one after another. Configure takes back
 * the last show's cards and fills new ones, and BeginPresentation starts the animator once it is
 * ready. An event placed in the show clip then calls OnPresentGachaPrizes, which runs Deal.
 * IsDealing is true from Configure until Deal has finished, and the cards stay on the table after
 * HidePresentation until the next Configure.
 */
namespace FE;

/// <summary>Deals the cards of a safe's prizes: gold, cash, and then the things in the server's order.</summary>
public class GachaResults : Component
{
    /// <summary>
    /// A share of the show clip's length, not seconds: 0.5 starts the deal half-way through the
    /// clip.
    /// </summary>
    public float _presentationEffectDelay = 0.5f;
    /// <summary>
    /// The pause after each card is drawn between these two bounds, in seconds.
    /// </summary>
    public float _prizeMinTimeOffset;
    public float _prizeMaxTimeOffset = 0.5f;
    public float _singleRewardScale = 1.4f;
    public float _doubleRewardScale = 1.2f;
    public float _tripleRewardScale = 1;

    /// <summary>The cards lie under the one while they are not in use, and under the other while they are.</summary>
    public SceneObject _gachaPrizePool = null!;
    public SceneObject _table = null!;

    private readonly List<GachaPrize> _activePrizes = [];
    /// <summary>
    /// Once set it holds for the rest of the deal, and the next Configure clears it.
    /// </summary>
    private bool isHurried;

    /// <summary>Not every card is out yet.</summary>
    public bool IsDealing { get; private set; }

    /// <summary>
    /// Must match the name of a clip in the animator's machine, or OnStart adds no event to start
    /// the deal.
    /// </summary>
    public virtual string _animShow => "gacha_results_show";

    private Animator animator => Object.Get<Animator>()!;

    public void Configure(Dictionary<Constants.Commodity, int>? items, int gold, int cash)
    {
        // Must come first, so that the cards of the last show are back in the pool before new ones
        // are taken.
        FreePrizes();
        (IsDealing, isHurried) = (true, false);
        // The prizes are gathered before any card is taken, because the scale depends on how many
        // there are.
        List<Action<GachaPrize>> prizes = [];
        if (gold > 0)
            prizes.Add(card => card.Configure(Constants.ProductType.Gold, gold));
        if (cash > 0)
            prizes.Add(card => card.Configure(Constants.ProductType.Cash, cash));
        foreach ((Constants.Commodity item, int count) in items ?? [])
            prizes.Add(card => card.Configure(item, count));

        float scale = prizes.Count switch
        {
            1 => _singleRewardScale,
            2 => _doubleRewardScale,
            _ => _tripleRewardScale,
        };
        foreach (Action<GachaPrize> configure in prizes)
        {
            // When the pool runs out, the prizes left over get no card, while those already laid
            // out are still dealt.
            if (AllocatePrize().Live() is not { } card)
                return;
            configure(card);
            card.Object.LocalScale = new Vector3(scale);
        }
    }

    public void BeginPresentation()
    {
        if (IsRunning)
            StartRoutine(ShowWhenStarted());
    }

    public void OnPresentGachaPrizes()
    {
        if (IsRunning)
            StartRoutine(Deal());
    }

    /// <summary>
    /// Deal reads this flag: the running pause ends on the next frame, and the remaining cards then
    /// come out together.
    /// </summary>
    public void Hurry() => isHurried = true;

    public void HidePresentation()
    {
        if (!IsRunning)
            return;
        animator.SetTrigger("hide");
        foreach (GachaPrize card in _activePrizes)
            card.HidePresentation();
    }

    protected override void OnCreate()
    {
        // Cards in the pool are kept inactive. AllocatePrize and FreePrizes keep to the same rule.
        foreach (SceneObject card in _gachaPrizePool.Children)
            card.Active = false;
        _activePrizes.Capacity = _gachaPrizePool.Children.Count;
    }

    protected override void OnStart()
    {
        if (animator.Machine!.Clips.FirstOrDefault(clip => clip.Name == _animShow).Live() is { } show)
            animator.AddEvent(show, new ClipEvent(_presentationEffectDelay * show.Length, nameof(OnPresentGachaPrizes)));
    }

    private IEnumerator ShowWhenStarted()
    {
        // Waits for OnStart as well as the animator, since the clip needs its event before it
        // plays.
        while (!HasStarted || !animator.IsInitialised)
            yield return null;
        animator.SetTrigger("show");
    }

    private IEnumerator Deal()
    {
        foreach (GachaPrize card in _activePrizes)
        {
            card.ShowPresentation();
            // With the bounds 0 and 0.5, a roll of 0.5 gives a pause of 0.25 seconds. The pause
            // also follows the last card, so IsDealing ends a little after that card appears.
            for (
                float pause = float.Lerp(_prizeMinTimeOffset, _prizeMaxTimeOffset, Dice.Value);
                pause > 0 && !isHurried;
                pause -= Clock.Delta
            )
            {
                yield return null;
            }
        }
        IsDealing = false;
    }

    private GachaPrize? AllocatePrize()
    {
        if (_gachaPrizePool.Children.Count == 0)
        {
            Debug.LogErrorf("Pool '{0}' is exhausted", _gachaPrizePool.Name);
            return null;
        }
        // Taking the last child and adding it to the table moves it out of the pool, so the next
        // call finds another card.
        SceneObject card = _table.AddChild(_gachaPrizePool.Children[^1]);
        card.Active = true;
        _activePrizes.Add(card.Get<GachaPrize>()!);
        return _activePrizes[^1];
    }

    private void FreePrizes()
    {
        // Routines stop first, because a Deal still walking through _activePrizes would fail once
        // the list is cleared.
        StopAllRoutines();
        foreach (GachaPrize card in _activePrizes)
            _gachaPrizePool.AddChild(card.Object).Active = false;
        _activePrizes.Clear();
    }
}
