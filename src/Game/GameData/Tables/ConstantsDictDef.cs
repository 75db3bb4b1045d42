namespace Heist;

public static partial class Constants
{
    /// <summary>A row type of a keyed table: reads one record and answers its key.</summary>
    public interface ConstantsDictDef
    {
        string Load(ParseCsv csv);
    }
}
