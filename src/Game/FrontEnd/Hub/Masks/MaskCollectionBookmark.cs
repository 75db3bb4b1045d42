namespace FE;

/// <summary>A mark that leads to one collection. The book as it is laid out has none.</summary>
public sealed class MaskCollectionBookmark : Component, IPointerClick
{
    private Action<MaskCollectionBookmark>? _onClick;

    public Constants.MaskCollection? Collection { get; private set; }

    public void Configure(Constants.MaskCollection collection, Action<MaskCollectionBookmark> onClick) =>
        (Collection, _onClick) = (collection, onClick);

    public void OnPointerClick(PointerEvent pointer) => _onClick?.Invoke(this);
}
