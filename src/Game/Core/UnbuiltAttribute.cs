namespace Game;

/// <summary>Marks a controller that only answers what the others ask. Whoever builds its feature takes the mark off.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UnbuiltAttribute : Attribute;
