namespace Game;

public interface IBlockedAttributionTokens
{
    string[] GetBlockedTokens();
}

/// <summary>A key needs no members.</summary>
public interface IPPECoefficients;
