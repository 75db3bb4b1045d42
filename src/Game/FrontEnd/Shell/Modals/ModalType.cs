namespace Heist;

public enum ModalType
{
    Status,
    Message,
    Error,

    /// <summary>Its buttons do not close it.</summary>
    Sticky,
}
