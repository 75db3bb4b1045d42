namespace Heist;

public static partial class Constants
{
    /// <summary>A row type: reads one record of a table into itself.</summary>
    public interface ConstantsDef
    {
        void Load(ParseCsv csv);
    }
}
