/*
 * Builds what a list can show: a row for one player, the notice for an empty list, grey rows and a
 * busy sign for the wait, and the grounds they lie on. Each method makes its nodes once under the
 * parent and answers the object or component by which the caller goes on. PlayerRow and
 * EmptyNotice hold the labels and images made here, so their content can be set without searching
 * the tree. Choosing which of these is active is left to the caller.
 */
namespace Content.Screens;

public static partial class ScreenKit
{
    /// <summary>56 to 90 high suits it.</summary>
    public static PlayerRow AddPlayerRow(this SceneObject parent, string name, Place place, bool hasPosition = false)
    {
        const float ValueWidth = 84;
        const float RankRoom = 40;
        // The head leaves 14 of the height free and stops growing at 56: a row 56 high gets 42,
        // and from 70 on it stays 56.
        float head = MathF.Min(56, place.SizeIn(parent).Y - 14);
        // The position takes 6 to 54, so the head then starts at 60 instead of 16.
        float left = hasPosition ? 60 : 16;
        Image ground = parent.AddShape(name, place, Shapes.Row).Catching();
        SceneObject root = ground.Object;
        // The texts get what the fixed parts leave. Without a position and with a head of 42 they
        // start at 72; on the right they stop 148 short of the edge, 8 before the rank, which
        // takes 108 to 140. Change these widths together.
        SceneObject texts = root.AddColumn("Texts", Place.All.Indented(left + head + 14, ValueWidth + RankRoom + 24), 1, Align.Middle);
        return root.Add(
            new PlayerRow
            {
                Ground = ground,
                Position = hasPosition ? root.AddNumber("Position", Place.Left(6, 0, 48, 28), Theme.Value.In(Theme.Quiet)) : null,
                Head = root.AddPortrait("Head", Place.Left(left, 0, head, head), Theme.Blue),
                Title = texts.AddPlayerText("Name", default, Theme.Value.Left),
                Line = texts.AddPlayerText("Line", default, Theme.Note.Left),
                Rank = root.AddIcon(null, Place.Right(ValueWidth + 24, 0, 32, 32)).Named("Rank"),
                Value = root.AddNumber("Value", Place.Right(18, 0, ValueWidth, 28), Theme.Value.Right),
            }
        );
    }

    /// <summary>One icon, one line that says what is missing, and one friendly sentence.</summary>
    public static EmptyNotice AddEmptyNotice(this SceneObject parent, Place place, string icon, Words title, Words sentence = default)
    {
        SceneObject column = parent.AddColumn("Empty", place, 8, Align.Middle);
        // AddColumn has already put the layout there, hence no null check.
        column.Get<StackLayout>()!.Padding = new Edges(Theme.PanelPadding, 0);
        column.AddIcon(icon, Place.Square(72), Face.Quiet.Top.Lighter(0.15f));
        return column.Add(
            new EmptyNotice
            {
                Title = column.AddLabel(title, default, Theme.Name),
                Sentence = column.AddParagraph(sentence, default, Theme.Body),
            }
        );
    }

    /// <summary>Three grey rows, which appear half a second after the object was activated.</summary>
    public static SceneObject AddLoadingRows(this SceneObject parent, Place place, float rowHeight = 56, int rows = 3)
    {
        SceneObject column = parent.AddColumn("Loading", place, 8);
        Shape blank = Shapes.Gradient(Theme.TrackLight, Theme.TrackLight, Shapes.Round);
        for (int i = 0; i < rows; i++)
        {
            // The width of 0 is no mistake in use: the column stretches its children to its own
            // width.
            SceneObject row = column.AddShape("Row", Place.Sized(0, rowHeight), Shapes.Row).Object;
            row.AddShape("Head", Place.Left(18, 0, 40, 40), blank);
            row.AddShape("Name", Place.Left(76, 9, 130, 11), blank);
            row.AddShape("Line", Place.Left(76, -9, 84, 9), blank);
            row.AddShape("Value", Place.Right(22, 0, 54, 13), blank);
        }
        return column.Add<Patience>().Object;
    }

    /// <summary>A ring that goes round a mask, which appears half a second after the object was activated; 70 square suits it.</summary>
    public static SceneObject AddBusySign(this SceneObject parent, Place place)
    {
        SceneObject ring = parent.AddShape("Busy", place, Shapes.Spinner).Object;
        // Half of the place's own height, 35 for 70, so the place needs a fixed size and not one
        // that stretches.
        ring.AddIcon("mask", Place.Square(place.Size.Y * 0.5f));
        return ring.Add<Patience>().Object;
    }

    /// <summary>The ground of a list inside a panel.</summary>
    public static SceneObject AddWell(this SceneObject parent, string name, Place place) =>
        parent.AddShape(name, place, Shapes.Well).Object;

    /// <summary>Paper, written on in <see cref="Theme.OnPaper"/> from 36 below its punched edge.</summary>
    public static SceneObject AddSheet(this SceneObject parent, string name, Place place) =>
        parent.AddShape(name, place, Shapes.Sheet).Catching().Object;
}
