namespace Engine;

/// <summary>A kind of reminders. It is a quiet one: no badge, light or vibration, and "do not disturb" holds.</summary>
public sealed record NoticeChannel(string Id, string Name, string Description, int Importance);
