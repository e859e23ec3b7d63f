namespace Game;

#pragma warning disable CA1040 // a key needs no members
public interface ISocialSdkController;
