/*
 * Flies the gold trail from the bought tile to the counter, then closes the store.
 * StartPresentation takes input away and makes the nav bars wait for the money; OnStep calls
 * UpdatePresentation until the way is done. StopPresentation also runs when the store is hidden,
 * which ends a flight cut short.
 */
namespace FE;

// The gold's way from the tile to its counter.
public sealed partial class IAPStore
{
    public SceneObject _effectDestination = null!;
    public Glitter _goldTrail = null!;
    public float _presentationDuration = 1;
    public UISpotEffectOnCue? _purchaseAudio;
    public float _audioTime = 0.1f;
    public string _purchaseCue = "sprinkle";

    private Vector3 _presentationOrigin;
    private float _presentationTimer;
    private bool _playingPresentation;
    private bool _playedPurchaseAudio;

    private void StartPresentation(SceneObject origin)
    {
        _goldTrail.Object.Position = _presentationOrigin = origin.Position;
        (_presentationTimer, _playedPurchaseAudio) = (0, false);
        _goldTrail.Emits = _playingPresentation = true;
        _canvasGroup.AcceptsInput = false;
        Core.instance.navBars.AwaitsMoney = true;
    }

    private void UpdatePresentation()
    {
        _presentationTimer += Clock.Delta;
        if (!_playedPurchaseAudio && _presentationTimer >= _audioTime)
        {
            _playedPurchaseAudio = true;
            _purchaseAudio.Live()?.CueWithName(_purchaseCue);
        }
        // The share of the way covered, held at 1: with a duration of 2 seconds, 0.5 seconds give
        // 0.25.
        float way = Maths.Clamp01(_presentationTimer / _presentationDuration);
        _goldTrail.Object.Position = Vector3.Lerp(_presentationOrigin, _effectDestination.Position, way);
        if (way < 1)
            return;
        // Clears the playing flag first, so that the next step does not count in and close a
        // second time.
        StopPresentation();
        MoneyCounters.CountIn(cash: false);
        HideStore(abort: false);
    }

    private void StopPresentation() => _goldTrail.Emits = _playingPresentation = false;
}
