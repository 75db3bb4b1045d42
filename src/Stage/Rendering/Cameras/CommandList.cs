/*
 * Records drawing steps once and replays them, in the order of adding, whenever a camera reaches
 * the stage that the list was added for. The public methods merely store a Command; nothing is
 * borrowed or drawn until Run. Names are the link between steps: Borrow puts its texture into
 * Graphics.Globals, where later steps and shaders find it, and GiveBack takes it out again.
 * Therefore a name must be borrowed before a step uses it, and given back after the last one.
 */
namespace Stage;

/// <summary>When in a camera's picture a command list runs.</summary>
public enum CameraStage
{
    AfterOpaque = 11,
    AfterEverything = 20,
}

/// <summary>A texture in a command: a given one, one that the list has borrowed under a name, or by default the camera's picture.</summary>
public readonly record struct TextureSlot(Texture? Texture, PropertyId Name)
{
    public static TextureSlot CameraTarget => default;

    /// <summary>
    /// A null texture turns into the same value as CameraTarget, and so means the camera's picture.
    /// </summary>
    public static implicit operator TextureSlot(Texture? texture) => new(texture, default);

    public static implicit operator TextureSlot(PropertyId name) => new(null, name);
}

/// <summary>Drawing steps that a camera repeats in every frame.</summary>
public sealed class CommandList(string name = "")
{
    private readonly List<Command> commands = [];

    private enum Kind
    {
        Borrow,
        GiveBack,
        Copy,
        SetGlobal,
        DrawMesh,
    }

    public string Name { get; set; } = name;

    public void Clear() => commands.Clear();

    /// <summary>Borrows a texture, which shaders find under the name. A size of 0 is the camera's.</summary>
    public void Borrow(PropertyId name, int width = 0, int height = 0) =>
        commands.Add(new(Kind.Borrow) { To = name, Size = (width, height) });

    /// <summary>
    /// The texture goes back to the spares, where the next borrower may draw over it, so no later
    /// step should count on its picture.
    /// </summary>
    public void GiveBack(PropertyId name) => commands.Add(new(Kind.GiveBack) { To = name });

    public void Copy(TextureSlot from, TextureSlot to, Material? through = null, int pass = 0) =>
        commands.Add(
            new(Kind.Copy)
            {
                From = from,
                To = to,
                Material = through,
                Pass = pass,
            }
        );

    public void SetGlobal(PropertyId name, TextureSlot texture) => commands.Add(new(Kind.SetGlobal) { From = texture, To = name });

    public void DrawMesh(Mesh mesh, Matrix4x4 pose, Material material) =>
        commands.Add(
            new(Kind.DrawMesh)
            {
                Mesh = mesh,
                Pose = pose,
                Material = material,
            }
        );

    internal void Run(Camera camera, IGraphicsDevice device)
    {
        foreach (Command command in commands)
        {
            switch (command.Kind)
            {
                // A width of 0 takes both sides from the camera, read at each run, so the texture
                // follows a change of the camera's size.
                case Kind.Borrow:
                    (int width, int height) = command.Size.Width > 0 ? command.Size : (camera.PixelWidth, camera.PixelHeight);
                    Graphics.Globals.Set(command.To.Name, RenderTexture.Borrow(width, height));
                    break;
                case Kind.GiveBack:
                    (Find(command.To) as RenderTexture).Live()?.GiveBack();
                    // Clears the name, so that later steps do not find a texture that may already
                    // be lent to somebody else.
                    Graphics.Globals.Set(command.To.Name, (Texture?)null);
                    break;
                case Kind.Copy:
                    RunCopy(command, camera, device);
                    break;
                case Kind.SetGlobal:
                    Graphics.Globals.Set(command.To.Name, Find(command.From));
                    break;
                case Kind.DrawMesh:
                    Graphics.DrawMesh(command.Mesh, command.Pose, command.Material);
                    break;
            }
        }
    }

    /// <summary>
    /// Looks a name up while the list runs, because the texture behind it can be another one in
    /// each frame.
    /// </summary>
    private static Texture? Find(TextureSlot surface) =>
        surface.Name == default ? surface.Texture : Graphics.Globals.GetTexture(surface.Name);

    /// <summary>
    /// Copies in one of three ways. A source that is a texture goes straight to Graphics.Copy. The
    /// camera's picture without a material is grabbed directly into the destination texture. With a
    /// material, or with the screen as destination, it is first grabbed into a borrowed texture,
    /// which then serves as the source; thus a copy from the camera to itself does not read what it
    /// is writing.
    /// </summary>
    private static void RunCopy(in Command command, Camera camera, IGraphicsDevice device)
    {
        bool fromCamera = IsCameraTarget(command.From);
        RenderTexture? destination = IsCameraTarget(command.To) ? camera.Target : Find(command.To) as RenderTexture;
        if (!fromCamera)
        {
            Graphics.Copy(Find(command.From), destination, command.Material, command.Pass);
        }
        else if (command.Material == null && destination != null)
        {
            device.Grab(destination);
        }
        else
        {
            var grabbed = RenderTexture.Borrow(camera.PixelWidth, camera.PixelHeight);
            device.Grab(grabbed);
            Graphics.Copy(grabbed, destination, command.Material, command.Pass);
            grabbed.GiveBack();
        }
    }

    /// <summary>
    /// Compares the bare reference, so that a slot which was given a texture object is not taken
    /// for the camera, however Texture defines equality.
    /// </summary>
    private static bool IsCameraTarget(TextureSlot surface) => surface.Name == default && ReferenceEquals(surface.Texture, null);

    /// <summary>
    /// One shape for all kinds of step; what a kind does not use stays at its default.
    /// </summary>
    private readonly record struct Command(Kind Kind)
    {
        public TextureSlot From { get; init; }
        public TextureSlot To { get; init; }
        public (int Width, int Height) Size { get; init; }
        public Material? Material { get; init; }
        public int Pass { get; init; }
        public Mesh? Mesh { get; init; }
        public Matrix4x4 Pose { get; init; }
    }
}
