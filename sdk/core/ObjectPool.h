// Reuses objects that are needed often and only for a short time, instead of creating them each time.
#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <vector>

namespace Harbleck::Utils {

template <class T>
class ObjectPool {
public:
    using Factory = std::function<std::unique_ptr<T>()>;
    using Action = std::function<void(T&)>;

    // Creates `initialCapacity` objects immediately. At most `maxCount` unused objects are kept.
    ObjectPool(Factory objectFactory, Action onGet, Action onRelease, int initialCapacity, int maxCount)
        : objectFactory(std::move(objectFactory)),
          onGet(std::move(onGet)),
          onRelease(std::move(onRelease)),
          maxCount(maxCount) {
        if (!this->objectFactory) throw std::invalid_argument("_objectFactory");
        for (int i = 0; i < initialCapacity; i++) pool.push_back(this->objectFactory());
    }

    // Returns the object that was released last, or a new one if the pool is empty.
    std::unique_ptr<T> Get() {
        std::unique_ptr<T> item;
        if (pool.empty()) {
            item = objectFactory();
        } else {
            item = std::move(pool.back());
            pool.pop_back();
        }
        if (onGet) onGet(*item);
        return item;
    }

    void Release(std::unique_ptr<T> item) {
        if (!item) throw std::invalid_argument("_item");
        if (onRelease) onRelease(*item);
        if (Count() < maxCount) pool.push_back(std::move(item));
    }

    void Clear() { pool.clear(); }
    int Count() const { return int(pool.size()); }

private:
    std::vector<std::unique_ptr<T>> pool;
    Factory objectFactory;
    Action onGet, onRelease;
    int maxCount;
};

}  // namespace Harbleck::Utils
