namespace Heist;

public static partial class Constants
{
    /// <summary>The common part of the thief and sniper bot rows.</summary>
    public class BotDef : ConstantsDef
    {
        public string id = "default";
        public int minLevel;
        public int maxLevel;

        public virtual void Load(ParseCsv csv) => csv.ReadAll(column => ReadCell(csv, column));

        protected virtual void ReadCell(ParseCsv csv, string column) => csv.Skip();
    }
}
