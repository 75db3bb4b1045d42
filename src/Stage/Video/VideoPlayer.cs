namespace Stage;

/// <summary>
/// Plays a <see cref="MotionJpeg"/> film into a texture. Reading and decoding happen on other threads; a slow machine
/// leaves pictures out rather than frames. Whatever goes wrong ends in <see cref="ErrorReceived"/>, with the player stopped.
/// </summary>
public sealed class VideoPlayer : Component
{
    private const int LargestFile = 64 << 20;

    private HttpFetch? fetch;
    private Task<Reel?>? opening;
    private Reel? reel;
    private Texture? picture;
    private Task<bool>? decoding;
    private int decodedFrame;
    private double seconds;

    public event Action<VideoPlayer, string>? ErrorReceived;

    /// <summary>An http(s) address, or the path of a file in the game's own folders.</summary>
    public string? Url { get; set; }

    public bool IsLooping { get; set; }

    /// <summary>The film is fitted into it, between black bars if their shapes differ.</summary>
    public RenderTexture? Target { get; set; }

    public bool IsPrepared => reel != null;

    public bool IsPlaying { get; private set; }

    /// <summary>The picture on show; -1 before the first.</summary>
    public int Frame { get; private set; } = -1;

    /// <summary>The format has no sound.</summary>
    public int AudioTrackCount => 0;

    public void EnableAudioTrack(int track, bool enabled) =>
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)track, (uint)AudioTrackCount, nameof(track));

    /// <summary>Begins to read the film anew.</summary>
    public void Prepare()
    {
        Stop();
        string address = Url ?? "";
        HttpFetch reading = fetch = new HttpFetch(Path.IsPathRooted(address) ? $"file://{address}" : address) { Limit = LargestFile };
        opening = Task.Run(async () => await reading.RunAsync() == FetchOutcome.Success ? Reel.Open(reading.Bytes) : null);
    }

    /// <summary>As soon as it is prepared; after its end, from the start.</summary>
    public void Play()
    {
        if (!IsPrepared && opening == null)
            Prepare();
        if (!IsPlaying)
            seconds = 0;
        IsPlaying = true;
    }

    /// <summary>Lets go of the film; the target keeps its last picture.</summary>
    public void Stop()
    {
        fetch?.Dispose();
        picture.Live()?.Destroy();
        fetch = null;
        opening = null;
        reel = null;
        picture = null;
        decoding = null;
        IsPlaying = false;
        Frame = -1;
    }

    protected override void OnDisable() => Stop();

    protected override void OnStep()
    {
        if (opening != null && HasEnded(opening))
            Mount(opening.Result);
        else if (IsPlaying && reel != null)
            Advance(reel);
    }

    /// <summary>Frames that take no time wait, so that a script sees the same film on every machine.</summary>
    private static bool HasEnded(Task work)
    {
        if (!World.Host.IsRealTime)
            work.Wait();
        return work.IsCompleted;
    }

    private void Mount(Reel? opened)
    {
        if (opened == null)
        {
            Fail(fetch!.Outcome == FetchOutcome.Success ? "The film is not Motion JPEG." : $"The film cannot be read: {fetch.Error}");
            return;
        }

        fetch = null;
        opening = null;
        reel = opened;
        picture = new Texture(opened.Buffer.Width, opened.Buffer.Height) { Name = "film", Wrap = TextureWrap.Clamp };
        picture.Mips = Target != null && Target.Width < picture.Width;
        decoding = Task.FromResult(true);
        decodedFrame = 0;
    }

    /// <summary>One picture is decoded ahead, and shown when its time has come.</summary>
    private void Advance(Reel playing)
    {
        MotionJpeg film = playing.Film;
        seconds += Clock.UnscaledDelta;
        int due = (int)(seconds * film.FrameRate);
        if (due < decodedFrame || !HasEnded(decoding!))
            return;
        if (!decoding!.Result)
        {
            Fail("The film holds a damaged picture.");
            return;
        }

        Show(playing, decodedFrame % film.FrameCount);
        int last = film.FrameCount - 1;
        if (!IsLooping && decodedFrame >= last)
        {
            IsPlaying = false;
            decodedFrame = 0;
        }
        else
        {
            decodedFrame = IsLooping ? due + 1 : Math.Min(due + 1, last);
        }

        int next = decodedFrame % film.FrameCount;
        decoding = Task.Run(() => playing.Decode(next));
    }

    private void Show(Reel playing, int frame)
    {
        Frame = frame;
        if (Target == null)
            return;
        playing.Buffer.Pixels.CopyTo(picture!.Pixels, 0);
        picture.Changed();

        var room = new Vector2(Target.Width, Target.Height);
        var size = new Vector2(picture.Width, picture.Height);
        size *= MathF.Min(room.X / size.X, room.Y / size.Y);
        if (size != room)
            Graphics.Copy(Texture.Black, Target);
        Vector2 corner = (room - size) / 2;
        Graphics.Copy(picture, Target, area: new Rect(corner.X, corner.Y, size.X, size.Y));
    }

    private void Fail(string message)
    {
        Stop();
        ErrorReceived?.Invoke(this, message);
    }

    /// <summary>A film and the one buffer that its pictures are decoded into, by one thread at a time.</summary>
    private sealed record Reel(MotionJpeg Film, Bitmap Buffer)
    {
        public static Reel? Open(byte[] file) =>
            MotionJpeg.Read(file) is { } film && Bitmap.Decode(film[0]) is { } first ? new Reel(film, first) : null;

        public bool Decode(int frame) => Buffer.Refill(Film[frame]);
    }
}
