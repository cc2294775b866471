using Tuppets.Park;

namespace Tuppets.Animals;

public class VOAnimalTemplate : VOParkObjectTemplate
{

}
