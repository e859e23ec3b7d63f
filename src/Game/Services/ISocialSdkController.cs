namespace Game;

/// <summary>A key needs no members.</summary>
public interface ISocialSdkController;
