/*
 * Holds a rectangle as four unchecked floats, compared by value.
 */
namespace Engine;

public readonly record struct Area(float X, float Y, float Width, float Height);
