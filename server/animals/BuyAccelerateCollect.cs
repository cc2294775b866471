/*
 * Cuts short the animal_collect job, which CollectAnimalProducts then finishes.
 */
namespace Tuppets.Server.Animals;

public sealed class BuyAccelerateCollect() : BuyAccelerateAnimal("animal_collect");
