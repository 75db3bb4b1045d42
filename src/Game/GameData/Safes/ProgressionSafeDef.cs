namespace Heist;

public static partial class Constants
{
    public enum GoalType
    {
        Sniper,
        Thief,
        Practice,
    }

    /// <summary>The safe that is earned with points and opens once a day.</summary>
    public partial struct ProgressionSafeDef
    {
        [Column("goaltype", Empty.Error)]
        public GoalType goalType;

        [Column("goal")]
        public int goal;

        [Column("scaling_id")]
        public int scalingID;

        [Column("descriptionkey")]
        public string? descriptionKey;
    }
}
