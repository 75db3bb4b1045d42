namespace Heist;

/// <summary>One row of the sniper bot table: how fast the bot turns, how often it fires and how well.</summary>
public class SniperBotDef : Constants.BotDef
{
    public byte rank = 1;
    public float minRetargetTime = 0.1f;
    public float maxRetargetTime = 2;
    public float minShootTime = 0.5f;
    public float maxShootTime = 2;
    public float shotHaze = 1;

    /// <summary>A cosine; the table gives degrees.</summary>
    public float minSwitchByLookingAngle = 0.9f;

    /// <summary>A cosine; the table gives degrees.</summary>
    public float minShootDOTAccuracy = 0.9994f;

    public float minLookAtRotationRate = 4;
    public float maxLookAtRotationRate = 4;
    public SniperBot.TargetPriority priority = SniperBot.TargetPriority.Closest;
    public float ammoAggression;
    public float trapAggression;
    public float scopeAggression;

    protected override void ReadCell(ParseCsv csv, string column)
    {
        switch (column)
        {
            case "id":
                csv.Read(ref id);
                break;
            case "rank":
                csv.Read(ref rank);
                break;
            case "min retarget time":
                csv.Read(ref minRetargetTime);
                break;
            case "max retarget time":
                csv.Read(ref maxRetargetTime);
                break;
            case "min shoot time":
                csv.Read(ref minShootTime);
                break;
            case "max shoot time":
                csv.Read(ref maxShootTime);
                break;
            case "shot haze":
                csv.Read(ref shotHaze);
                break;
            case "min switch by looking angle":
                ReadCosine(csv, ref minSwitchByLookingAngle);
                break;
            case "max shoot angle":
                ReadCosine(csv, ref minShootDOTAccuracy);
                break;
            case "min look at rotation rate":
                csv.Read(ref minLookAtRotationRate);
                break;
            case "max look at rotation rate":
                csv.Read(ref maxLookAtRotationRate);
                break;
            case "priority":
                ReadPriority(csv);
                break;
            case "ammo aggression":
                csv.Read(ref ammoAggression);
                break;
            case "trap aggression":
                csv.Read(ref trapAggression);
                break;
            case "scope aggression":
                csv.Read(ref scopeAggression);
                break;
            case "disabled" or "gadget quality prob":
                csv.Skip();
                break;
            default:
                Debug.LogErrorf("Unknown csv: {0}", column);
                csv.Skip();
                break;
        }
    }

    private void ReadPriority(ParseCsv csv)
    {
        TableCursor.Column = "priority";
        try
        {
            priority = Cells.ToEnum<SniperBot.TargetPriority>(csv.ReadString("Piggy"));
        }
        catch (FormatException e)
        {
            TableCursor.DataError(e.Message);
        }
    }

    private static void ReadCosine(ParseCsv csv, ref float cosine)
    {
        float degrees = float.NaN;
        csv.Read(ref degrees);
        if (!float.IsNaN(degrees))
            cosine = MathF.Cos(float.DegreesToRadians(degrees));
    }
}
