using Tuppets.Park;

namespace Tuppets.Animals;

public class VOEnclosureTemplate : VOParkObjectTemplate
{
    public int Space { get; set; }
}
