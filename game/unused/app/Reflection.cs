/*
 * Copies property values between two objects of possibly different types, matching them by name
 * through reflection. References are copied as they are, so both objects then share what they
 * point to.
 */
namespace Tuppets.App;

public static class Reflection
{
    /// <summary>Copies every public property that the destination has too and lets others set.</summary>
    public static void CopyProperties(object source, object destination)
    {
        if (source == null || destination == null)
            throw new ArgumentException("Source or/and Destination Objects are null");
        // Indexers are passed over because GetValue would need an index. Types must be assignable
        // without conversion: an int doesn't go into a long property.
        foreach (var from in source.GetType().GetProperties())
        {
            var to = destination.GetType().GetProperty(from.Name);
            if (from.CanRead && from.GetIndexParameters().Length == 0
                && to?.GetSetMethod(nonPublic: true) is { IsPrivate: false, IsStatic: false }
                && to.PropertyType.IsAssignableFrom(from.PropertyType))
                to.SetValue(destination, from.GetValue(source));
        }
    }
}
