using Engine;

namespace Game;

/// <summary>An amount of money that floats up and fades.</summary>
public class TextMoneyEffect : Component;
