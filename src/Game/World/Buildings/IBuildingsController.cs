/*
 * Lets a caller open the buildings window without knowing its class.
 */
namespace Game;

public interface IBuildingsController
{
    void OpenWindow();
}
