/*
 * Picks the modules of type T out of an entity's list while it is walked, without copying the
 * list. The enumerator goes by index and keeps no version.
 */
using System.Collections;

namespace Tuppets.Core;

/// <summary>The modules of one type, read from the entity while it is iterated. A foreach allocates nothing.</summary>
public readonly struct ModuleView<T>(List<object> modules) : IEnumerable<T>
    where T : class
{
    public Enumerator GetEnumerator() => new(modules);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(List<object> modules) : IEnumerator<T>
    {
        private int _next;

        public T Current { get; private set; } = null!;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            // Count is read again at each step, so modules added during a foreach are reached too.
            // Removing one already passed shifts the rest down, and the next is skipped.
            while (_next < modules.Count)
            {
                if (modules[_next++] is T module)
                {
                    Current = module;
                    return true;
                }
            }
            return false;
        }

        public void Reset() => _next = 0;

        public readonly void Dispose()
        {
        }
    }
}
