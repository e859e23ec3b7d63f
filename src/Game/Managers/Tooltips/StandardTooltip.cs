namespace Game;

/// <summary>A bare sheet, for what needs no more than a heading and a text.</summary>
public sealed class StandardTooltip : BaseTooltipPanel;
