namespace FE;

/// <summary>The colours of one theme of the market.</summary>
public sealed record BlackMarketCellColorSet(
    string cell_type,
    Colour sidebanner_back,
    Colour sidebanner_base,
    Colour sidebanner_fx,
    Colour sidebanner_static_overlay,
    Colour sidebanner_type_bar,
    Colour sidebanner_type_text
);
