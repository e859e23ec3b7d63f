namespace Content;

/// <summary>Cards of tricks for the Derby, and their packs.</summary>
internal sealed class TacticsFeature : Feature;
