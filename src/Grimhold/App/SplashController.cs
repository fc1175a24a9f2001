/*
 * Fetches the MainController as soon as the boot scene's controller is created.
 */
namespace Grimhold;

/// The boot scene.
public sealed class SplashController : BaseGameController
{
    protected override void OnCreated() => MainController.GetInstance();
}
