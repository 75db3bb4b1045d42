/*
 * Names the states of a round and the callback shape for changes.
 */
namespace Heist;

public enum GameState
{
    Ready,
    Wait,
    Intro,
    Play,
    Over,
    Raze,
    Quit,
}

public delegate void GameStateDelegate(GameState oldState, GameState newState);
