namespace Stage;

/// <summary>What a piece means to the picture of a level.</summary>
public enum PieceRole : byte
{
    Ordinary,

    /// <summary>Beyond the field: always in far detail, and without contact shadows.</summary>
    Backdrop,

    /// <summary>Keeps its near detail at any distance, like the vault.</summary>
    Landmark,
}

/// <summary>One shape of a model. A group other than 0 can be hidden as a whole while the game runs.</summary>
public readonly record struct ModelPiece(int FirstVertex, int FirstIndex, PieceRole Role, int Group);
