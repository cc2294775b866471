/*
 * Does the same as CreatePets under a type name of its own.
 */
namespace Tuppets.Server.Animals;

public sealed class CreateRewardPets : CreatePets;
