namespace CorvaneVantorSDK;

/// <summary>The terms that every older popup opens from its link; a scene has one.</summary>
public class VantorTermsPopup : VantorPopup
{
    private const string PopupName = nameof(VantorTermsPopup);

    public Label landscapeTermsText = null!;
    public Label portraitTermsText = null!;

    public static VantorTermsPopup? instance { get; private set; }

    public virtual void Show(string? terms, OnPopupClosed? onClosed)
    {
        VantorEvents.SendEvent(VantorEvent.OpenPopupContentEvent(PopupName));
        Show(onClosed);
        landscapeTermsText.Text = portraitTermsText.Text = terms ?? "";
    }

    public override void OnHidden()
    {
        VantorEvents.SendEvent(VantorEvent.ClosePopupContentEvent(PopupName));
        base.OnHidden();
    }

    /// <summary>Without a terms popup the caller hears at once that it has closed, so that its flow goes on.</summary>
    internal static void ShowInScene(string? terms, OnPopupClosed? onClosed)
    {
        if (instance != null)
        {
            instance.Show(terms, onClosed);
            return;
        }
        Log.Error("VantorTerms pop-up not found. It should be included in the scene.");
        onClosed?.Invoke();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        instance = this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (ReferenceEquals(instance, this))
            instance = null;
    }
}
