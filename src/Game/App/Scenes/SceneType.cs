/*
 * Names become template paths and numbers are cast to members, so spelling and order matter.
 */
namespace Hourgate.Game;

public enum SceneType { ApplicationStartScene, SplashScene, TitleScene, LobbyScene, PrologueScene }
