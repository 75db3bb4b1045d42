/*
 * Looks up the commodity named by the text on every read.
 */
namespace Heist;

public sealed class GadgetMessage(DataSection ds) : Message(ds)
{
    public Constants.Commodity? Commodity => Constants.FetchCommodity(Text);
}
