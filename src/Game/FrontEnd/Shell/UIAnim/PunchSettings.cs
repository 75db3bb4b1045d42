/*
 * Draws a punch's strength and elasticity within set ranges, afresh at every read, so keep a value
 * that is needed twice.
 */
namespace Tarvik.UIAnim;

[Copied]
public sealed class PunchSettings : JoltSettings
{
    public float elasticityMin;
    public float elasticityMax;

    public Vector3 punchVectorXY => new(punchX, punchY, 0);

    public float punchX => Dice.Range(xMin, xMax);

    public float punchY => Dice.Range(yMin, yMax);

    public float punchZ => Dice.Range(zMin, zMax);

    public float elasticity => Dice.Range(elasticityMin, elasticityMax);
}
