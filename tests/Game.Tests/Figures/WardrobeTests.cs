/*
 * Checks the clip tables, a cloned sniper, the sculpted bags and the messages of the table reader.
 * The clip test solves poses on PosedBones without a scene and gathers its faults, so one run
 * names them all. The sniper needs the stage to run before his aim can be measured.
 */
using Content.Characters;

namespace Heist.Tests;

/// <summary>The figures' tables, and what is made from them.</summary>
public sealed class WardrobeTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void NoClipSinksIntoTheFloorOrFlipsAJoint()
    {
        var faults = new SortedSet<string>();
        foreach ((string name, KeyedClip clip) in Clips.All)
        {
            var bones = new PosedBones(clip.Rig);
            Vector3[]? before = null;
            // 240 samples a second: a bone that moves 0.09 m between two of them would be going at
            // more than 21 m/s, which is taken for a flipped joint.
            int steps = (int)(clip.Length * 240);
            for (int step = 0; step <= steps; step++)
            {
                bones.Solve(clip.Sample((float)step / steps));
                Vector3[] places = [.. Enum.GetValues<Bone>().Select(bone => bones.Place(bone))];
                float lowest = Side.Both.Min(side => MathF.Min(bones.SolePoint(side, Rig.Heel).Y, bones.SolePoint(side, clip.Rig.Toe).Y));
                if (clip.PlantsFeet && lowest < -0.02f)
                    faults.Add($"{name} sinks");
                before ??= places;
                foreach (
                    Bone bone in Enum.GetValues<Bone>().Where(bone => !(Vector3.Distance(places[(int)bone], before[(int)bone]) < 0.09f))
                )
                {
                    faults.Add($"{name}: {bone} jumps at {step / 240f:F2} s");
                }

                before = places;
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void ACopiedSniperKeepsHisHandsOnTheRifleWhereverHeAims()
    {
        Figure sniper = Figures.Sniper().Object.Clone().Get<Figure>()!;
        sniper.Aim = stage.Add("aim");
        foreach (float pitch in (float[])[-20, 0, 35])
        {
            sniper.Aim.Rotation = Rotations.Euler(pitch, pitch * 3, 0);
            stage.Run(0.5f);
            // The yaw is three times the pitch, so the last aim is 35 by 105 degrees, well to his
            // side.
            Assert.InRange(Vectors.Angle(sniper.Muzzle!.Forward, sniper.Aim.Forward), 0, 4);
            Assert.InRange(Vector3.Distance(sniper[Bone.RightHand].Position, sniper[Bone.Loose].Position), 0, 0.08f);
        }
    }

    [Fact]
    public void ABagIsSculptedWithItsSkinOutwardsAtEveryLevelOfDetail()
    {
        Mesh bag = Wardrobe.Bag("sack");
        int finer = int.MaxValue;
        foreach (Mesh level in bag.Coarser.Prepend(bag))
        {
            Vertex[][] triangles = [.. level.Indices.Select(index => level.Vertices[index]).Chunk(3)];
            // A triangle faces inwards when the cross product of its edges points against the sum
            // of its normals. Up to a tenth may do so.
            int inwards = triangles.Count(t =>
                Vector3.Dot(
                    Vector3.Cross(t[1].Position - t[0].Position, t[2].Position - t[0].Position),
                    t[0].Normal + t[1].Normal + t[2].Normal
                ) < 0
            );
            // Levels are taken from the finest on, and the upper bound demands fewer triangles at
            // each than at the one before.
            Assert.InRange(triangles.Length, 100, finer - 1);
            Assert.InRange(inwards, 0, triangles.Length / 10);
            Assert.All(level.Vertices, vertex => Assert.Equal((uint)Bone.Sack, vertex.Bones & 255));
            finer = triangles.Length;
        }
    }

    [Theory]
    [InlineData("nod 1 | .5 neck 3", "clips:2:12: there is no channel \"neck\"")]
    [InlineData("nod 1 | .5 hea 1 2 3 4", "clips:2:12: 4 numbers do not fit here")]
    [InlineData("nod 1 | 2 hea 3", "clips:2:9: keys must stand in order, within the clip's length")]
    [InlineData("nod 1 from bow", "clips:2:12: no clip of this name stands above")]
    public void AFaultInATableIsToldWithItsPlace(string line, string message) =>
        Assert.Equal(message, Assert.Throws<TableException>(() => Clips.Read(Words.OfText("clips", "# remark\n" + line))).Message);
}
