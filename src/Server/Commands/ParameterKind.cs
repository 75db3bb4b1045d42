namespace Server;

/// <summary>What a command takes for a parameter. A flag may be given as an integer.</summary>
public enum ParameterKind
{
    Integer,
    Text,
    List,
    Integers,
    Texts,
}
