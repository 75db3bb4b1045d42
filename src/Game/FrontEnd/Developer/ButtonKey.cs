namespace Heist;

/// <summary>Says which input a button stands for.</summary>
public sealed class ButtonKey : Component
{
    public string inputName = "";
    public string customMessage = "";
    public bool inGame = true;
}
