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
        fetch = new HttpFetch(Path.IsPathRooted(address) ? $"file://{address}" : address) { Limit = LargestFile }.Start();
    }

    /// <summary>From the start, as soon as it is prepared.</summary>
    public void Play()
    {
        if (!IsPrepared && fetch == null && opening == null)
            Prepare();
        seconds = 0;
        IsPlaying = true;
    }

    /// <summary>Lets go of the film; the target keeps its last picture.</summary>
    public void Stop()
    {
        fetch?.Dispose();
        picture.Live()?.Destroy();
        (fetch, opening, reel, picture, decoding) = (null, null, null, null, null);
        IsPlaying = false;
        Frame = -1;
    }

    protected override void OnDisable() => Stop();

    protected override void OnStep()
    {
        if (fetch is { IsDone: true })
            Open(fetch);
        else if (opening is { IsCompleted: true })
            Mount(opening.Result);
        else if (IsPlaying && reel != null)
            Advance(reel);
    }

    private void Open(HttpFetch finished)
    {
        fetch = null;
        if (finished.Outcome == FetchOutcome.Success)
            opening = Task.Run(() => Reel.Open(finished.Bytes));
        else
            Fail($"The film cannot be read: {finished.Error}");
    }

    private void Mount(Reel? opened)
    {
        opening = null;
        reel = opened;
        if (opened == null)
        {
            Fail("The film is not Motion JPEG.");
            return;
        }

        picture = new Texture(opened.Width, opened.Height) { Name = "film", Wrap = TextureWrap.Clamp };
        decoding = Task.FromResult(true);
        decodedFrame = 0;
    }

    /// <summary>One picture is decoded ahead, and shown when its time has come.</summary>
    private void Advance(Reel playing)
    {
        MotionJpeg film = playing.Film;
        seconds += Clock.UnscaledDelta;
        int due = (int)(seconds * film.FrameRate);
        if (decoding is not { IsCompleted: true } || due < decodedFrame)
            return;
        if (!decoding.Result)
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
        playing.Pixels.CopyTo(picture!.Pixels, 0);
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
        public int Width => Buffer.Width;

        public int Height => Buffer.Height;

        public byte[] Pixels => Buffer.Pixels;

        public static Reel? Open(byte[] file) =>
            MotionJpeg.Read(file) is { } film && Bitmap.Decode(film[0]) is { } first ? new Reel(film, first) : null;

        public bool Decode(int frame) => Buffer.Refill(Film[frame]);
    }
}
