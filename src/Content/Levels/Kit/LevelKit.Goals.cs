using static Content.Levels.Palette;

namespace Content.Levels;

public sealed partial class LevelKit
{
    /// <summary>Where the getaway vehicle stands, and the stripes on it that take a clan's colour.</summary>
    internal (Matrix4x4 Pose, Action<MeshBuilder> Build) Livery { get; private set; }

    /// <summary>Where on one flank of the getaway a clan hangs its badge; a van wears it over the baker's sign.</summary>
    internal Vector3 BadgeSpot { get; set; } = new(-0.72f, 1.5f, 0.95f);

    /// <summary>The getaway van, its nose towards +x.</summary>
    public void Van(float x, float z, float yaw, float y = 0)
    {
        using MeshBuilder.Frame place = At(x, z, yaw, y);
        Of(LevelSurfaces.Metal, () => Vehicles.Van(m, GetawayTeal));
        Vehicles.Trim(m);
        Vehicles.RoofRack(m);
        Vehicles.OpenDoors(m);
        Vehicles.Headlights(m);
        foreach (int side in Joinery.Sides)
            m.Lamp(new(0, 3.2f, side * 2.4f), new(1.2f, 1.9f, 1.8f), 5.5f);
        Stripes(new(-0.2f, 1.08f, 0), new(3.5f, 0.12f, 1.81f));
    }

    /// <summary>Marks the vehicle at the current place as the getaway, with a band round it.</summary>
    public void Stripes(Vector3 centre, Vector3 size) =>
        Livery = (m.Transform, paint => paint.Coat(Colour.White, 0.6f).Box(centre, size, 0.008f));

    /// <summary>A vault door in the wall at the current place. It rolls aside for whoever comes to the given cover.</summary>
    public void VaultDoor(Vector3 centre, float radius, int cover)
    {
        using MeshBuilder.Frame place = m.At(centre);
        m.As(PieceRole.Landmark, () => Vaults.Frame(m, radius));
        Matrix4x4 pose = m.Transform;
        Later(plan => Vaults.Hang(plan, pose, radius, plan.Cover(cover)));
    }
}
