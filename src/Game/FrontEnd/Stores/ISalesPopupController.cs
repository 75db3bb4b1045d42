namespace FE;

/// <summary>Stands in: one offer of the sales popup, of which so far only the name is kept.</summary>
public interface ISalesPopupController;
