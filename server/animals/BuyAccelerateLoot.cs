/*
 * Cuts short the animal_loot job, which CollectLoot then finishes.
 */
namespace Tuppets.Server.Animals;

public sealed class BuyAccelerateLoot() : BuyAccelerateAnimal("animal_loot");
