namespace Heist;

[Flags]
public enum ModalFeature
{
    Ok = 1,
    Yes = 2,
    Accept = 4,
    AnyPositive = Ok | Yes | Accept,
    Refuse = 8,
    Reject = 32,
    Cancel = Reject,
    No = 64,
    AnyNegative = Refuse | Reject | No,
    CashValue = 128,
    GoldValue = 256,
    Spinner = 512,
    LevelValue = 1024,
    TitleError = 2048,
    TitlePleaseWait = 4096,
    TitleConfirm = 8192,
    TitleAny = TitleError | TitlePleaseWait | TitleConfirm,
    Muted = 16384,

    /// <summary>It has something to say, though no button to close it.</summary>
    Notice = 32768,
}
