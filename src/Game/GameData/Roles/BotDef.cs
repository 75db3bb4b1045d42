namespace Heist;

public static partial class Constants
{
    /// <summary>The common part of the thief and sniper bot rows.</summary>
    public abstract class BotDef : TableRow
    {
        [Column("id")]
        public string id = "default";

        public int minLevel;
        public int maxLevel;
    }
}
