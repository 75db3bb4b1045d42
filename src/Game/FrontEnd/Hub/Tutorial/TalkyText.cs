using System.Text.RegularExpressions;

namespace Heist;

/// <summary>Speaks a text: it is laid out whole but invisible and then uncovered word by word, so that the layout never jumps.</summary>
public sealed class TalkyText : Component
{
    public const int MAX_WORDS = 256;

    private const string Invisible = "<color=#00000001>";
    private const string EndOfColour = "</color>";

    private static readonly Regex _regex = new("<color=#[A-Za-z0-9]+>");
    private static readonly Regex _regex2 = new(EndOfColour);

    public Label textObject = null!;

    /// <summary>Seconds over which the words are uncovered.</summary>
    public float time = 1;

    /// <summary>Raised with this component's object when the whole text shows.</summary>
    public EventList<SceneObject> onFinishSpeaking = new();

    private readonly List<int> _wordIndices = new(MAX_WORDS);
    private string _internalTextUnchanged = "";
    private float _rate;
    private float _timeout;
    private int _wordIndex;

    public Action? OnBeginSpeaking { get; set; }

    public Action? OnFinishSpeaking { get; set; }

    /// <summary>Reads what the label holds now; writing another text starts to speak it.</summary>
    [Fresh]
    public string text
    {
        get => textObject.Text;
        set
        {
            if (value == _internalTextUnchanged)
                return;

            _internalTextUnchanged = value;
            textObject.Text = Invisible + StripColourTags(value) + EndOfColour;
            FindWordEnds(value);
            _wordIndex = 1;
            _timeout = _rate = time / Math.Max(1, _wordCount);
            HandleBeginSpeaking();
        }
    }

    [Fresh]
    public float fontSize
    {
        get => textObject.Size;
        set => textObject.Size = value;
    }

    private int _wordCount => _wordIndices.Count;

    public static string StripColourTags(string s) => _regex2.Replace(_regex.Replace(s, ""), "");

    public void HandleBeginSpeaking() => OnBeginSpeaking?.Invoke();

    public void HandleFinishSpeaking()
    {
        OnFinishSpeaking?.Invoke();
        onFinishSpeaking.Raise(Object);
    }

    /// <summary>The next frame shows the whole text.</summary>
    public void Skip() => (_timeout, _wordIndex) = (0, _wordCount - 1);

    protected override void OnStep()
    {
        if (_wordIndex == _wordCount)
        {
            Finish();
        }
        else if (_wordIndex < _wordCount && (_timeout -= Clock.Delta) <= 0)
        {
            if (_wordIndex == _wordCount - 1)
                Finish();
            else
                UncoverNextWord();
        }
    }

    /// <summary>White space inside a tag, as in that of an inline picture, ends no word.</summary>
    private void FindWordEnds(string value)
    {
        _wordIndices.Clear();
        for (int at = 0; at < value.Length; )
        {
            while (at < value.Length && !char.IsWhiteSpace(value[at]))
                at = (value[at] == '<' ? Math.Max(at, value.IndexOf('>', at)) : at) + 1;
            _wordIndices.Add(at);
            while (at < value.Length && char.IsWhiteSpace(value[at]))
                at++;
        }
    }

    private void UncoverNextWord()
    {
        _timeout += _rate;
        int end = _wordIndices[_wordIndex++];
        string spoken = _internalTextUnchanged[..end];
        string closing = _regex.Count(spoken) > _regex2.Count(spoken) ? EndOfColour : "";
        textObject.Text = spoken + closing + Invisible + StripColourTags(_internalTextUnchanged[end..]) + EndOfColour;
    }

    private void Finish()
    {
        if (textObject.Text == _internalTextUnchanged)
            return;
        textObject.Text = _internalTextUnchanged;
        HandleFinishSpeaking();
    }
}
