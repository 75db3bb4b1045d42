namespace Heist;

/// <summary>One row of the thief bot table: how bold, how quick and how fond of gadgets a bot is.</summary>
public class ThiefBotDef : Constants.BotDef
{
    public int rank;
    public float tauntAggression = 1;
    public float minTauntSeconds;
    public float maxTauntSeconds = 3;
    public float runAggression = 1;
    public float dodgeAggression = 1;
    public float destinationFuzz;
    public float slowGadgetTimePressureMult = 5;
    public float[] gadgetAggression = new float[(int)ThiefBot.GadgetType.NUM_TYPES];
    public float cheatStaminaMult = 1;
    public float cheatAdrenalineMult = 1;

    protected override void ReadCell(ParseCsv csv, string column)
    {
        switch (column)
        {
            case "id":
                csv.Read(ref id);
                break;
            case "min level":
                csv.Read(ref minLevel);
                break;
            case "max level":
                csv.Read(ref maxLevel);
                break;
            case "rank":
                csv.Read(ref rank);
                break;
            case "taunt agg":
                csv.Read(ref tauntAggression);
                break;
            case "min taunt sec":
                csv.Read(ref minTauntSeconds);
                break;
            case "max taunt sec":
                csv.Read(ref maxTauntSeconds);
                break;
            case "run agg":
                csv.Read(ref runAggression);
                break;
            case "dodge agg":
                csv.Read(ref dodgeAggression);
                break;
            case "dest fuzz":
                csv.Read(ref destinationFuzz);
                break;
            case "sgtp mult":
                csv.Read(ref slowGadgetTimePressureMult);
                break;
            case "stamina agg":
                ReadAggression(csv, ThiefBot.GadgetType.STAMINA);
                break;
            case "health agg":
                ReadAggression(csv, ThiefBot.GadgetType.HEALTH);
                break;
            case "disguise agg":
                ReadAggression(csv, ThiefBot.GadgetType.DISGUISE);
                break;
            case "distract agg":
                ReadAggression(csv, ThiefBot.GadgetType.DISTRACT);
                break;
            case "drop agg":
                ReadAggression(csv, ThiefBot.GadgetType.DROP);
                break;
            case "trap agg":
                ReadAggression(csv, ThiefBot.GadgetType.TRAP);
                break;
            case "other agg":
                ReadAggression(csv, ThiefBot.GadgetType.OTHER);
                break;
            case "cheat stamina mult":
                csv.Read(ref cheatStaminaMult);
                break;
            case "cheat adrenaline mult":
                csv.Read(ref cheatAdrenalineMult);
                break;
            default:
                csv.Skip();
                break;
        }
    }

    private void ReadAggression(ParseCsv csv, ThiefBot.GadgetType type) => csv.Read(ref gadgetAggression[(int)type]);
}
