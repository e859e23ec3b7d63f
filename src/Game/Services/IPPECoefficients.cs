namespace Game;

public interface IBlockedAttributionTokens
{
    string[] GetBlockedTokens();
}

#pragma warning disable CA1040 // a key needs no members
public interface IPPECoefficients;
