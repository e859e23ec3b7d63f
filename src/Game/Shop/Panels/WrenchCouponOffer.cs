/*
 * Stacks wrench coupons; with 3 owned the button reads "Count 3".
 */
namespace Game;

public sealed class WrenchCouponOffer : StackableOffer
{
    public override string UseButtonTextPattern => "Count {0}";
}
