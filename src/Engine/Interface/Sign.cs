using System.Numerics;

namespace Engine;

/// <summary>A letter or a small picture of a text, placed from the upper left corner of its box.</summary>
internal readonly record struct Sign(
    int Letter,
    Sprite? Icon,
    Vector2 At,
    float Size,
    Colour? Colour,
    bool Bold,
    bool Struck,
    float Width
);
