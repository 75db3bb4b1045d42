namespace FE;

/// <summary>The sender of a message, by his public id.</summary>
public readonly record struct ChatUser(string userID);
