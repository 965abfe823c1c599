/*
 * Sorts battle entities into the kinds that K75EntityManager lists separately.
 */
namespace Hourgate.Game;

/// <summary>
/// Values index those lists, so they must run from 0 without gaps.
/// </summary>
public enum K75EntityType { Character, Projectile, TimeStone, Effect, SysBuff, WorldTarget }
