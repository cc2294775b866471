/*
 * Cuts short the animal_tame job, which TameFinished then finishes.
 */
namespace Tuppets.Server.Animals;

public sealed class BuyAccelerateTame() : BuyAccelerateAnimal("animal_tame");
