/*
 * Opens a support letter; the flag picks between two subject lines.
 */
namespace Game;

public interface ISendSupportEmail
{
    void OpenSupportEmailForm(bool isRateUs);
}
