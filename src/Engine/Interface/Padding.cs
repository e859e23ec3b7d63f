/*
 * Carries the four margins that Flow keeps free around its children.
 */
namespace Engine;

public readonly record struct Padding(float Left, float Right, float Top, float Bottom);
