/*
 * Has the tree parse its .xml paths and turns a FaultException into a returned fault, so that one
 * broken file doesn't keep the rest from being checked.
 */
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Every XML file can be read.</summary>
public sealed class XmlCheck : IContentCheck
{
    public IEnumerable<Fault> Check(ContentTree tree)
    {
        foreach (var path in tree.Paths.Where(p => p.EndsWith(".xml", StringComparison.OrdinalIgnoreCase)))
        {
            // Carried out of the try, because C# forbids yield return in a try block with a catch.
            Fault? fault = null;
            try
            {
                tree.Xml(path);
            }
            catch (FaultException e)
            {
                fault = e.Fault;
            }
            if (fault != null)
                yield return fault;
        }
    }
}
